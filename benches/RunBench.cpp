#include <cstdio>

#include "benches/Measure.h"
#include "engine/World.h"
#include "game/GameScene.h"
#include "game/devtools/AutomaticPlayer.h"
#include "game/enemies/UpdateManager.h"
#include "game/player/PlayerHealth.h"
#include "game/ui/UIManager.h"

namespace {
/// The automatic player in the middle of the tenth wave. Nothing hurts him.
void Fight(World& world) {
    GameScene::BeginGame(world, 10);
    Object& player = Object::Create("Automatic player");
    player.Add<AutomaticPlayer>();
    player.SetActive(true);
    PlayerHealth::Instance()->ActiveImmunityForDuration(1000);
    world.Simulate(30);
}
}  // namespace

MEASURE(run_loading, "ms") {
    return BestMilliseconds(3, [] {
        World world;
        GameScene::BeginGame(world);
    });
}

MEASURE(loading, "ms, the longest frame while the bar moves") {
    World world;
    GameScene::OpenGame(world);
    const auto isAtHome = [] { return UIManager::Instance() && UIManager::Instance()->IsAtHome(); };
    double longest = 0;
    while (!isAtHome()) longest = std::max(longest, BestMilliseconds(1, [&] { world.Frame(); }));
    std::fprintf(stderr, "home after %.1f s\n", Time::Real());
    return longest;
}

MEASURE(run_frame, "ms") {
    World world;
    Fight(world);
    std::fprintf(stderr, "wave 10: %d enemies\n", UpdateManager::AliveEnemyCount());
    constexpr int Frames = 600;
    return BestMilliseconds(1, [&] { world.Simulate(Frames * World::FrameLength); }) / Frames;
}

MEASURE(run_allocations, "in a second") {
    World world;
    Fight(world);
    constexpr int Frames = 600;
    const long before = Allocations();
    world.Simulate(Frames * World::FrameLength);
    return double(Allocations() - before) * 60 / Frames;
}
