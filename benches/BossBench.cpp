#include <algorithm>
#include <vector>

#include "benches/Measure.h"
#include "game/GameScene.h"
#include "game/core/EventManager.h"
#include "game/enemies/EnemyPrefabs.h"
#include "game/enemies/ZombiesNameEnum.h"
#include "game/player/PlayerHealth.h"
#include "game/run/town/BossArena.h"
#include "tests/TestArena.h"

MEASURE(boss_allocations, "in a second of a boss's rage, the worst of three") {
    constexpr float Minute = 60;
    long worst = 0;
    for (const int boss : {1, 2, 3}) {
        TestArena arena;
        PlayerHealth::Instance()->isEventCameraInvincible = true;
        Object& border = BossArena::BuildBorder();
        border.transform.SetLocalScale(1.5f);
        border.SetActive(true);
        Object& enemy = EnemyPrefabs::Build(ZombiesNameEnum::BOSS, boss);
        enemy.transform.SetPosition(Forward * 8.0f);
        enemy.SetActive(true);
        arena.Simulate(15);
        EventManager::TriggerEvent(EventName::onBoss20HP);
        arena.Simulate(10 * Minute);  // until every copy of every pool has been used
        const long before = Allocations();
        arena.Simulate(10);
        worst = std::max(worst, Allocations() - before);
    }
    return double(worst) / 10;
}

MEASURE(boss_entrance, "ms, the worst frame until he fights") {
    constexpr int Frames = 900;
    std::vector<double> frames(Frames, 1e9);  // each at its quickest: all rounds are the same
    for (int round = 0; round < 5; round++) {
        World world;
        GameScene::BeginBossWave(world, 1);
        for (double& one : frames) one = std::min(one, BestMilliseconds(1, [&] { world.Frame(); }));
    }
    return std::ranges::max(frames);
}
