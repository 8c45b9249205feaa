#include "game/run/WaveClock.h"

#include <gtest/gtest.h>

#include <map>

#include "game/core/EventManager.h"
#include "game/enemies/EnemyState.h"
#include "game/run/AirStrike.h"
#include "game/run/ChapterController.h"
#include "game/weapons/bullets/RocketAirStrikeBehavior.h"
#include "tests/Counter.h"
#include "tests/TestArena.h"

TEST(WaveClock, AnEventBorrowsItAndTheWaveGoesOnWhereItStood) {
    TestArena arena;
    auto& clock = *WaveClock::Instance();
    clock.StartAndResetTimer(45);
    for (const bool endsEarly : {true, false}) {
        const float left = clock.waveTimer;
        clock.SaveCurrentStatusAndTriggerNewDurationCounterForEvent(4);
        EXPECT_EQ(clock.waveTimer, 4);
        arena.Simulate(endsEarly ? 2.1f : 4.1f);
        if (endsEarly) EventManager::TriggerEvent(EventName::OnSpecialEventFinished);
        EXPECT_EQ(clock.waveTimer, left);
        arena.Simulate(2.1f);
        EventManager::TriggerEvent(EventName::OnSpecialEventFinished);  // nothing is left to give back
        EXPECT_EQ(clock.waveTimer, left - 2);
    }
}

TEST(WaveClock, ToldToEndAWaveItDoesThoughAnEventComesBetween) {
    TestArena arena;
    const Counter& ends = Counter::Of(EventName::onWaveEnd);
    auto& clock = *WaveClock::Instance();
    clock.StartAndResetTimer(45);
    clock.ForceEndWave();
    clock.SaveCurrentStatusAndTriggerNewDurationCounterForEvent(2);
    arena.Simulate(4);
    EXPECT_EQ(ends.count, 1);
}

TEST(WaveClock, StandsStillWhileItsWaveIsHeld) {
    TestArena arena;
    auto& clock = *WaveClock::Instance();
    auto& run = *ChapterController::Instance();
    clock.StartAndResetTimer(45);
    run.PauseCurrentWave();
    arena.Simulate(3);
    EXPECT_GE(clock.waveTimer, 44);
    run.ResumeCurrentWave();
    arena.Simulate(3);
    EXPECT_LE(clock.waveTimer, 43);
}

TEST(AirStrike, DropsFiveRocketsAroundTheHeroAndNobodyIsLeft) {
    TestArena arena;
    const EnemyState& enemy = arena.AddZombie({4, 0, 0});
    arena.Frame();
    AirStrike::Instance()->CallAirStrike();
    std::map<Object*, Vec3> rockets;
    arena.Until(
        [&] {
            arena.scene.ForEach<RocketAirStrikeBehavior>([&](const RocketAirStrikeBehavior& rocket) {
                if (rocket.object.IsActive()) rockets.emplace(&rocket.object, rocket.transform.Position());
            });
            return !enemy.isAlive;
        },
        4);
    EXPECT_FALSE(enemy.isAlive);
    EXPECT_EQ(rockets.size(), 5u);
    for (const auto& [rocket, place] : rockets) EXPECT_GE(Distance(Flat(place), Flat(arena.Place())), 5);
}

TEST(AirStrike, WhomItMissesGoesAsAfterAnyOtherWave) {
    TestArena arena;
    const Object &elite = arena.AddEnemy(ZombiesNameEnum::ELITE, {0, 0, 8}),
                 &unseen = arena.AddEnemy(ZombiesNameEnum::Melee_Zombie_Green, {0, 0, -32});
    AirStrike::Instance()->CallAirStrike();
    EventManager::TriggerEvent(EventName::onWaveEnd);
    arena.Simulate(1);
    EXPECT_FALSE(elite.IsActive() || unseen.IsActive());
}
