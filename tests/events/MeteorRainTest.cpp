#include <gtest/gtest.h>

#include <algorithm>
#include <optional>
#include <vector>

#include "game/core/EventManager.h"
#include "game/enemies/attacks/SkillIndicator.h"
#include "game/events/InGameSpecialEvents.h"
#include "game/events/lava/EventOnMapHandler.h"
#include "game/events/sky/MeteorProjectile.h"
#include "game/events/sky/MeteorRainManager.h"
#include "game/player/PlayerHealth.h"
#include "game/save/LastRunProgressionData.h"
#include "tests/TestArena.h"

using enum EventName;

namespace {
constexpr float Silence = 10, Flight = 3;

int MeteorsInTheAir(const World& world) {
    int count = 0;
    world.scene.ForEach<MeteorProjectile>([&](const MeteorProjectile& one) { count += one.IsLive(); });
    return count;
}
}  // namespace

TEST(MeteorRain, OneThatStillWaitsIsCalledOffWithItsWaveAndMayComeAgain) {
    TestArena arena;
    auto& rain = *MeteorRainManager::Instance();
    rain.Begin();
    arena.Simulate(Silence - 1);
    EventManager::TriggerEvent(onWaveEnd);
    arena.Simulate(Silence);
    EXPECT_EQ(MeteorsInTheAir(arena), 0);
    EXPECT_FALSE(rain.hasTriggeredThisRun);

    rain.Begin();
    arena.Simulate(Silence + 2);
    EXPECT_GT(MeteorsInTheAir(arena), 0);
    EventManager::TriggerEvent(onWaveEnd);
    EXPECT_TRUE(rain.hasTriggeredThisRun);
    arena.Simulate(2 * Flight);
    EXPECT_EQ(MeteorsInTheAir(arena), 0);
}

TEST(MeteorRain, SparesWhoeverStandsOnAnIslandInLavaOrHasAnotherRockToFear) {
    using enum InGameSpecialEvents;
    const struct {
        std::optional<InGameSpecialEvents> event;
        bool rains;
    } cases[] = {
        {{}, true}, {Void_Rift, true}, {Floor_Is_Lava, false}, {Meteor_Strike, false}, {Find_The_Treasure, false}};
    for (const auto& [event, rains] : cases) {
        TestArena arena;
        const auto& rain = *MeteorRainManager::Instance();
        LastRunProgressionData record;
        record.currentWavePassed = 8;
        if (event == Floor_Is_Lava) {
            EventOnMapHandler::Instance()->Rise();
        } else if (event) {
            record.pendingSpecialEvent = {*event};
        }
        ChapterController::Instance()->Restore(record);
        for (int i = 0; i < 300 && !rain.hasTriggeredThisRun; i++) EventManager::TriggerEvent(OnWaveStart);
        EXPECT_EQ(rain.hasTriggeredThisRun, rains) << (event ? NameOf(*event) : "nothing else");
    }
}

TEST(MeteorRain, EndsAtOnceWithTheRun) {
    TestArena arena;
    MeteorRainManager::Instance()->Begin();
    arena.Simulate(Silence + 2.5f);
    ASSERT_FALSE(SkillIndicatorHandler::Shown().empty());
    EventManager::TriggerEvent(onChapterEndOrRestartRun);
    arena.Simulate(Flight);
    EXPECT_EQ(MeteorsInTheAir(arena), 0);
    EXPECT_TRUE(SkillIndicatorHandler::Shown().empty());
}

TEST(MeteorRain, AMeteorSparesNobodyOnItsSpotAndFindsTheHeroInACrowd) {
    TestArena arena;
    Object& meteor = MeteorProjectile::Kind().Build();
    meteor.SetActive(true);
    meteor.Get<MeteorProjectile>()->Fall({});
    arena.Simulate(Flight - 0.1f);

    std::vector<EnemyState*> crowd;
    for (int i = 0; i < 40; i++) crowd.push_back(&TestArena::AddZombie({0.04f * float(i - 20), 0, 1}, 9000));
    const EnemyState& beside = TestArena::AddZombie({3.3f, 0, 0}, 9000);
    auto& hero = *PlayerHealth::Instance();
    const float before = hero.currentHP;
    arena.Simulate(0.2f);
    EXPECT_NEAR(hero.currentHP, before - 0.15f * hero.maxHP, 0.5f);
    EXPECT_GE(std::ranges::count_if(crowd, [](const EnemyState* one) { return one->currentHP <= 0; }), 30);
    EXPECT_GT(beside.currentHP, 0);
}
