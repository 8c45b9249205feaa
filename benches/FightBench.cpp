#include <algorithm>
#include <vector>

#include "benches/Measure.h"
#include "engine/World.h"
#include "engine/core/Random.h"
#include "game/enemies/EnemyCombat.h"
#include "game/enemies/EnemyPrefabs.h"
#include "game/enemies/EnemyState.h"
#include "game/player/PlayerHealth.h"
#include "game/run/Arena.h"
#include "game/run/ChapterController.h"
#include "game/run/RunScene.h"

namespace {
/// Three hundred who hunt the hero and don't die of it, and he doesn't, either.
class Fight {
public:
    World world;

    Fight() {
        Arena::BuildFloor({200, 200}).SetActive(true);
        RunScene::Build();
        ChapterController::Instance()->StartRun();
        world.Simulate(2.5f);
        PlayerHealth::Instance()->isInvincibleForever = true;
        for (int i = 0; i < 300; i++) {
            Object& enemy = EnemyPrefabs::Build(ZombiesNameEnum::Melee_Zombie_Green);
            const Vec3 way = Euler(0, float(i) * 137.5f, 0) * Forward;
            enemy.transform.SetPosition(way * (3 + 0.04f * float(i)));
            enemy.SetActive(true);
            enemies.push_back(enemy.Get<EnemyCombat>());
        }
        world.Simulate(1);
        for (int i = 0; i < 120; i++) UnderFire();  // all pools have grown
    }

    /// As many hits as four good weapons land, and a tenth of them set somebody on fire.
    void UnderFire() {
        constexpr int Hits = 5;
        for (int i = 0; i < Hits; i++) {
            EnemyCombat& victim = *enemies[size_t(Random::Game().Index(int(enemies.size())))];
            victim.Get<EnemyState>()->currentHP = 1e6f;
            const Blow blow{.damage = 5, .knockBackForce = 2, .isCriticalDMG = i == 0};
            if (Random::Game().Chance(0.1f)) {
                victim.TakeBurnDamage(blow, {});
            } else {
                victim.TakeDamage(blow);
            }
        }
        world.Frame();
    }

    static double Median(void (*frame)(Fight&)) {
        Fight fight;
        std::vector<double> frames(600);
        for (double& one : frames) one = BestMilliseconds(1, [&] { frame(fight); });
        std::ranges::nth_element(frames, frames.begin() + 300);
        return frames[300];
    }

private:
    std::vector<EnemyCombat*> enemies;
};
}  // namespace

MEASURE(hunting_300, "ms") {
    return Fight::Median([](Fight& fight) { fight.world.Frame(); });
}

MEASURE(under_fire_300, "ms") {
    return Fight::Median([](Fight& fight) { fight.UnderFire(); });
}

MEASURE(under_fire_allocations, "in a second") {
    Fight fight;
    const long before = Allocations();
    for (int i = 0; i < 60; i++) fight.UnderFire();
    return double(Allocations() - before);
}
