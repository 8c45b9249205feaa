#include <algorithm>
#include <vector>

#include "benches/Measure.h"
#include "engine/World.h"
#include "engine/core/Random.h"
#include "game/GameScene.h"
#include "game/build/SkillList.h"
#include "game/build/SkillManager.h"
#include "game/core/EventManager.h"
#include "game/enemies/EnemyCombat.h"
#include "game/enemies/EnemyJobBurstController.h"
#include "game/enemies/EnemyPrefabs.h"
#include "game/enemies/EnemyState.h"
#include "game/enemies/UpdateManager.h"
#include "game/enemies/ZombiesNameEnum.h"
#include "game/events/sky/StepDayNightCycle.h"
#include "game/player/PlayerHealth.h"
#include "game/run/ChapterController.h"
#include "game/run/town/Arena.h"
#include "game/save/SaveAndLoad.h"
#include "game/ui/ScreenEffectController.h"
#include "tools/stages/SummoningItem.h"

namespace {
/// Three hundred who hunt the hero and don't die of it, and he doesn't, either.
class Fight {
public:
    World world;

    Fight() {
        Arena::BuildFloor({200, 200}).SetActive(true);
        GameScene::Build();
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
        for (int i = 0; i < 600; i++) UnderFire();  // all pools have grown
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

namespace {
/// A fight as players see it: the hero fires four weapons, whoever falls is replaced, and what he leaves flies about.
class Siege {
public:
    World world;

    explicit Siege(int count) {
        using enum ProjectileType;
        Arena::BuildFloor({200, 200}).SetActive(true);
        Object& save = Object::Create("Save");
        auto& guns = save.Add<SaveAndLoad>().gunSaveClass;
        save.SetActive(true);
        guns.rightHand_EquippedGuns = {Pistol, SMG};
        guns.leftHand_EquippedGuns = {Blaster, Pistol};
        GameScene::Build();
        ChapterController::Instance()->StartRun();
        world.Simulate(2.5f);
        PlayerHealth::Instance()->isInvincibleForever = true;
        UpdateManager::Instance()->maxEnemySpawnCount = 0;  // nobody else comes
        for (int i = 0; i < count; i++) crowd.push_back(&EnemyPrefabs::Build(ZombiesNameEnum::Melee_Zombie_Green));
        for (int i = 0; i < WarmUp; i++) Frame();
    }

    void Frame() {
        for (Object* one : crowd) {
            if (!one->IsActive()) Send(*one);
        }
        world.Frame();
    }

    /// As many of all items that bring allies as the hero can carry.
    void Help() {
        for (const SummoningItem& item : SummoningItem::All()) item.Hold(3);
        for (const SkillList around : {SkillList::TheOne, SkillList::Boost, SkillList::Defense}) {
            SkillManager::Instance()->ApplySkillToLevel(around, 5);
        }
        EventManager::TriggerEvent(EventName::OnWaveStart);
        PlayerHealth::Instance()->isEventCameraInvincible = true;
        for (int i = 0; i < WarmUp; i++) Frame();
    }

    /// Of ten seconds, in which every ally comes, does what he came for, and is gone.
    double MeanTime() {
        constexpr int Frames = 600;
        return BestMilliseconds(5,
                                [&] {
                                    for (int i = 0; i < Frames; i++) Frame();
                                }) /
               Frames;
    }

    std::vector<double> Times() {
        std::vector<double> frames(600);
        for (double& one : frames) one = BestMilliseconds(1, [&] { Frame(); });
        std::ranges::sort(frames);
        return frames;
    }

private:
    static constexpr int WarmUp = 1200;  // frames until all pools have grown
    std::vector<Object*> crowd;

    static void Send(Object& enemy) {
        const Vec3 way = Euler(0, Random::Game().Range(0, 360), 0) * Forward;
        enemy.transform.SetPosition(way * Random::Game().Range(8, 20));
        enemy.SetActive(true);
    }
};
}  // namespace

namespace {
constexpr int ThreeMinutes = 10800;  // frames, until no pool has to grow any more
}

MEASURE(fight_300, "ms") {
    return Siege(300).Times()[300];
}

MEASURE(fight_300_worst, "ms, the 99th of 100 frames") {
    return Siege(300).Times()[594];
}

MEASURE(fight_1000, "ms") {
    return Siege(1000).Times()[300];
}

MEASURE(fight_allocations, "in a second of each weather") {
    Siege siege(300);
    ScreenEffectController::Play(ScreenEffectType::InvincibleStar, 2 * ThreeMinutes);
    for (int i = 0; i < ThreeMinutes; i++) siege.Frame();
    long taken = 0;
    for (const WeatherType weather : MembersOf<WeatherType>) {
        StepDayNightCycle::Instance()->SetWeather(weather);
        for (int i = 0; i < 600; i++) siege.Frame();  // until it has turned
        const long before = Allocations();
        for (int i = 0; i < 60; i++) siege.Frame();
        taken += Allocations() - before;
    }
    return double(taken);
}

MEASURE(fight_allies, "ms more than without them") {
    Siege siege(300);
    const double alone = siege.MeanTime();
    siege.Help();
    return siege.MeanTime() - alone;
}

MEASURE(allies_allocations, "in ten seconds") {
    Siege siege(300);
    siege.Help();
    for (int i = 0; i < ThreeMinutes; i++) siege.Frame();
    const long before = Allocations();
    for (int i = 0; i < 600; i++) siege.Frame();
    return double(Allocations() - before);
}

MEASURE(crowd_1000, "us for each") {
    constexpr int Side = 32, Steps = 100;
    constexpr float Apart = 0.6f;  // nearly all of them push
    World world;
    GameScene::Build();
    for (int i = 0; i < 1000; i++) {
        Object& agent = Object::Create("Agent");
        auto& controller = agent.Add<EnemyControllerBase>();
        controller.boidsRadius = 0.5f;
        agent.transform.SetPosition(Vec3(float(i % Side) - 16, 0, float(i / Side) - 16) * Apart);
        agent.SetActive(true);
        EnemyJobBurstController::RegisterEnemy(controller);
    }
    auto& crowd = *EnemyJobBurstController::Instance();
    return BestMilliseconds(20,
                            [&] {
                                for (int i = 0; i < Steps; i++) crowd.Step();
                            }) /
           Steps;  // a thousandth of a millisecond for each of a thousand
}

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
