#include <gtest/gtest.h>

#include <map>

#include "engine/World.h"
#include "engine/input/Input.h"
#include "game/core/EventManager.h"
#include "game/core/FloatingText.h"
#include "game/events/sky/StepDayNightCycle.h"
#include "game/player/PlayerController.h"
#include "game/player/PlayerHealth.h"
#include "game/player/PlayerInvincibilityStarHandler.h"
#include "game/run/ChapterController.h"
#include "game/run/town/Arena.h"
#include "tools/stages/ShootingRange.h"

using enum EventName;

namespace {
/// An armed hero who stands in the snow, with somebody to shoot at.
class Freeze : public testing::Test {
protected:
    static constexpr float TimeToFreeze = 5;

    World world;
    PlayerController& hero = Land();
    Dummy& dummy = Dummy::Build({0, 0, 3});

    Freeze() {
        dummy.object.SetActive(true);
        ShootingRange::Arm({ProjectileType::SMG});
        StepDayNightCycle::Instance()->SetWeather(WeatherType::Snowy);
    }
    void FreezeHim() {
        world.Simulate(TimeToFreeze + 0.1f);
        ASSERT_TRUE(hero.IsFrozen);
    }
    void Tap(int times, float pause) {
        for (int i = 0; i < times; i++) {
            Input::Down(0, Vec2(0.5f));
            Input::Up(0, Vec2(0.5f));
            world.Simulate(pause);
        }
    }
    void Push(float seconds) {
        Input::Post({.kind = InputEvent::Kind::Stick, .position = {1, 0}});
        world.Simulate(seconds);
        Input::Post({.kind = InputEvent::Kind::Stick, .position = Vec2(0)});
    }
    bool Runs() {
        const Vec3 before = hero.transform.Position();
        Push(0.5f);
        const float way = Distance(hero.transform.Position(), before);
        hero.transform.SetPosition(Zero);  // near his target
        return way > 1;
    }
    bool Fires() {
        world.Simulate(0.5f);  // what is in the air is gone
        dummy.damageTaken = 0;
        world.Simulate(2);
        return dummy.damageTaken > 0;
    }

private:
    PlayerController& Land() {
        Arena::BuildFloor({200, 200}).SetActive(true);
        ShootingRange::Open();
        world.Simulate(3);
        return *PlayerController::Instance();
    }
};
}  // namespace

TEST_F(Freeze, HeIsWarnedThreeTimesAndFreezesAfterFiveSeconds) {
    std::vector<std::string> warnings;
    std::map<const FloatingText*, bool> wasShown;
    float seconds = 0;
    for (; !hero.IsFrozen && seconds < 2 * TimeToFreeze; seconds += World::FrameLength) {
        world.Frame();
        world.scene.ForEach<FloatingText>([&](const FloatingText& text) {
            const bool isNew = text.object.IsActive() && !std::exchange(wasShown[&text], text.object.IsActive());
            if (isNew && text.text.starts_with("Frozen")) warnings.push_back(text.text);
        });
    }
    EXPECT_NEAR(seconds, TimeToFreeze, 0.05f);
    EXPECT_EQ(warnings, (std::vector<std::string>{"Frozen in 3...", "Frozen in 2...", "Frozen in 1..."}));
    EXPECT_FALSE(Fires());
}

TEST_F(Freeze, OneStepBeginsTheCountAnew) {
    world.Simulate(TimeToFreeze - 0.2f);
    Push(0.05f);
    world.Simulate(TimeToFreeze - 0.2f);
    EXPECT_FALSE(hero.IsFrozen);
    world.Simulate(0.5f);
    EXPECT_TRUE(hero.IsFrozen);
}

TEST_F(Freeze, QuickTapsBreakTheIceAndSoDoesAStickThatIsHeldOrWiggled) {
    const std::pair<const char*, std::function<void()>> ways[] = {{"taps", [this] { Tap(15, 0.4f); }},
                                                                  {"a held stick", [this] { Push(2.4f); }},
                                                                  {"a wiggled one", [this] {
                                                                       for (int i = 0; i < 15; i++) {
                                                                           Push(0.1f);
                                                                           world.Simulate(0.1f);
                                                                       }
                                                                   }}};
    for (const auto& [name, way] : ways) {
        SCOPED_TRACE(name);
        FreezeHim();
        Tap(14, 0.2f);
        EXPECT_TRUE(hero.IsFrozen);
        world.Simulate(0.6f);  // in vain
        Tap(14, 0.2f);
        EXPECT_TRUE(hero.IsFrozen);
        world.Simulate(0.6f);
        way();
        EXPECT_FALSE(hero.IsFrozen);
        EXPECT_TRUE(Runs());
        EXPECT_TRUE(Fires());
    }
    FreezeHim();
    Tap(40, 0.6f);
    EXPECT_TRUE(hero.IsFrozen);
}

TEST_F(Freeze, TheEndOfTheWaveLetsHimGoAtOnce) {
    FreezeHim();
    EventManager::TriggerEvent(onWaveEnd);
    EXPECT_TRUE(Runs());
    world.Simulate(2 * TimeToFreeze);
    EXPECT_FALSE(hero.IsFrozen) << "between two waves";
}

TEST_F(Freeze, TheEndOfTheRunLeavesNothingToTheNext) {
    FreezeHim();
    EventManager::TriggerEvent(onChapterEndOrRestartRun);
    ChapterController::Instance()->StartRun();
    world.Simulate(3);
    EXPECT_TRUE(Runs());
    EXPECT_TRUE(Fires());
}

TEST_F(Freeze, TheDeadOnlyThawAndTheirRevivalDoesTheRest) {
    EventManager::TriggerEvent(onOneReviveAdded);
    FreezeHim();
    PlayerHealth::Instance()->TakeDamage({.damage = 1000});
    EXPECT_FALSE(hero.IsFrozen);
    EXPECT_FALSE(hero.IsControllable);
    world.Simulate(0.5f);
    dummy.damageTaken = 0;
    EXPECT_FALSE(Runs());
    EXPECT_EQ(dummy.damageTaken, 0);
    world.Simulate(2);
    EXPECT_TRUE(Runs());
    EXPECT_TRUE(Fires());
}

TEST_F(Freeze, WhoeverHoldsHimMeanwhileStillDoes) {
    FreezeHim();
    EventManager::TriggerEvent(onBossIncoming);
    Tap(15, 0.2f);
    EXPECT_FALSE(hero.IsFrozen);
    EXPECT_FALSE(Runs());
    EXPECT_FALSE(Fires());
    EventManager::TriggerEvent(onBossIntroDone_ReleasePlayer);
    EXPECT_TRUE(Runs());
    EXPECT_TRUE(Fires());

    FreezeHim();
    EventManager::TriggerEvent(onBossIncoming);
    EventManager::TriggerEvent(onBossIntroDone_ReleasePlayer);
    EXPECT_FALSE(Runs()) << "only the ice holds him";
    EXPECT_FALSE(Fires());
}

TEST_F(Freeze, AStarThatEndsInTheIceLeavesHisGunsToTheIce) {
    FreezeHim();
    auto& star = *PlayerInvincibilityStarHandler::Instance();
    star.ActivateInvincibility(1);
    world.Simulate(2);
    ASSERT_FALSE(star.isInvincible);
    EXPECT_FALSE(Fires());
    star.ActivateInvincibility(6);
    world.Simulate(0.5f);
    Tap(15, 0.2f);
    ASSERT_FALSE(hero.IsFrozen);
    ASSERT_TRUE(star.isInvincible);
    EXPECT_FALSE(Fires());
}
