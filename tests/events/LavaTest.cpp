#include <gtest/gtest.h>

#include "engine/visuals/AirLayer.h"
#include "game/core/EventManager.h"
#include "game/events/NavigationHandler.h"
#include "game/events/SpecialEventController.h"
#include "game/events/lava/CameraDepthCapture.h"
#include "game/events/lava/EnableCameraDepth.h"
#include "game/events/lava/EventOnMapHandler.h"
#include "game/player/EnvironmentScanHandler.h"
#include "game/player/PlayerHealth.h"
#include "game/save/Progress.h"
#include "game/shop/ShopController.h"
#include "tests/TestArena.h"
#include "tests/TestFolder.h"

namespace {
constexpr float ShownTheWay = 6, UntilItIsUp = 5;  // seconds

/// A hero on a block of 2 metres, and the floor around him is about to become lava.
class LavaArena : public TestArena {
public:
    PlayerHealth& health = *PlayerHealth::Instance();
    EnvironmentScanHandler& scan = *EnvironmentScanHandler::Instance();
    Object& island = AddBlock({6, 0, 0}, {4, 2, 4});

    void Begin() { SpecialEventController::Instance()->ActiveEvent(InGameSpecialEvents::Floor_Is_Lava); }
    void Climb() { Put(island.transform.Position() + Up * 2.0f); }
    void StartWave() { EventManager::TriggerEvent(EventName::OnWaveStart); }
    static void EndWave() { EventManager::TriggerEvent(EventName::onWaveEnd); }
    static void EndRun() { EventManager::TriggerEvent(EventName::onChapterEndOrRestartRun); }

    /// Stands in the lava for a while, and gives the share of his health that it cost.
    float Bathe(float seconds) {
        health.currentHP = health.maxHP;
        Put(Zero);
        Simulate(seconds - 0.1f);
        Climb();
        return 1 - health.currentHP / health.maxHP;
    }
};
}  // namespace

TEST(Lava, AHopThroughItIsFreeAndAFallIsNot) {
    LavaArena arena;
    EventOnMapHandler::Instance()->Rise();
    arena.Climb();
    arena.Simulate(UntilItIsUp);
    const struct { float seconds, cost; } cases[] = {{0.4f, 0}, {1, 0.15f}, {0.4f, 0}, {2.05f, 0.5f}};
    for (const auto& one : cases) EXPECT_NEAR(arena.Bathe(one.seconds), one.cost, 0.001f) << one.seconds;

    arena.Put(Zero);
    arena.Simulate(1);
    const float burnt = arena.health.currentHP;
    arena.health.TakeDamage({.damage = 1});
    EXPECT_EQ(arena.health.currentHP, burnt - 1) << "burns keep off no teeth";
    arena.Simulate(0.4f);
    EXPECT_LT(arena.health.currentHP, burnt - 1) << "and teeth no burns";
    const float before = arena.health.currentHP;
    arena.StartWave();
    arena.Simulate(2.9f);
    EXPECT_GE(arena.health.currentHP, before);
}

TEST(Lava, TheShopWaitsUntilHeIsOnHisIsland) {
    const TestFolder saves;
    LavaArena arena;
    CreateProgress().SetActive(true);
    const auto& shop = *ShopController::Instance();
    ChapterController::Instance()->isQuietArena = false;  // there are shops
    arena.EndWave();
    arena.Begin();
    arena.Simulate(ShownTheWay - 1);
    arena.Hold({-1, 0}, 0.5f);
    EXPECT_NEAR(arena.Place().x, 0, 0.3f) << "he is shown the way first";
    arena.LetGo();
    arena.Simulate(10);
    EXPECT_TRUE(shop.isOpeningShop && !shop.IsOpen());

    arena.Climb();
    EXPECT_LT(arena.Until([&] { return shop.IsOpen(); }, 10), 7);
    EXPECT_TRUE(EventOnMapHandler::IsLavaThere());
    EXPECT_TRUE(arena.hero.IsHeldByEvent);
    ChapterController::Instance()->isQuietArena = true;
    arena.StartWave();
    EXPECT_TRUE(arena.hero.IsLed());
}

TEST(Lava, WhoeverRunsAwayFromHisIslandIsShownAnother) {
    LavaArena arena;
    arena.Begin();
    arena.Simulate(ShownTheWay);
    arena.island.SetActive(false);  // its street is gone
    arena.AddBlock({80, 0, 0}, {4, 2, 4});
    arena.Put({70, 0, 0});
    arena.Simulate(0.5f);
    EXPECT_NEAR(NavigationHandler::Instance()->target->transform.Position().x, 80, 0.1f);
    arena.Put({80, 2, 0});
    arena.Simulate(0.5f);
    EXPECT_TRUE(EventOnMapHandler::IsLavaThere());
}

TEST(Lava, WhoeverComesBackToHisIslandIsSaved) {
    LavaArena arena;
    arena.Begin();
    arena.Simulate(ShownTheWay);
    arena.Put({-70, 0, 0});  // where there is none
    arena.Simulate(0.5f);
    arena.Climb();
    arena.Simulate(0.5f);
    EXPECT_TRUE(EventOnMapHandler::IsLavaThere());
}

TEST(Lava, ADepthPictureShowsWhatStandsInItAndIsTakenNoLonger) {
    LavaArena arena;
    auto& depth = *EnableCameraDepth::Instance();
    const auto isShown = [](const Object& thing) {
        const auto& shown = CameraDepthCapture::Current()->GameObjects();
        return std::ranges::find(shown, &thing, &Ref<Object>::Get) != shown.end();
    };
    Object& tower = Arena::BuildBlock({2, 3, 2}, "tower");
    tower.transform.SetPosition({-8, 0, 0});
    tower.SetActive(true);
    EXPECT_FALSE(depth.IsDepthEnabled());
    for (int event = 0; event < 2; event++) {
        EventOnMapHandler::Instance()->Rise();
        arena.Simulate(0.1f);
        EXPECT_TRUE(depth.IsDepthEnabled());
        EXPECT_TRUE(isShown(tower) && isShown(arena.hero.object));
        LavaArena::EndRun();
        EventOnMapHandler::Instance()->StopCurrentEvent();
        arena.Simulate(2);
        EXPECT_FALSE(depth.IsDepthEnabled() || isShown(tower));
    }
}

TEST(Lava, TheDepthPictureCountsItsUsers) {
    TestArena arena;
    auto& depth = *EnableCameraDepth::Instance();
    const struct {
        void (EnableCameraDepth::*call)();
        int users;
    } steps[] = {
        {&EnableCameraDepth::ReleaseDepth, 0},  {&EnableCameraDepth::RequestDepth, 1},
        {&EnableCameraDepth::RequestDepth, 2},  {&EnableCameraDepth::ReleaseDepth, 1},
        {&EnableCameraDepth::ActivateDepth, 1}, {&EnableCameraDepth::ReleaseDepth, 0},
        {&EnableCameraDepth::ActivateDepth, 1}, {&EnableCameraDepth::ToggleDepth, 0},
        {&EnableCameraDepth::ToggleDepth, 1},   {&EnableCameraDepth::DeactivateDepth, 0},
    };
    for (const auto& step : steps) {
        (depth.*step.call)();
        EXPECT_EQ(depth.Users(), step.users) << &step - steps;
        EXPECT_EQ(depth.IsDepthEnabled(), step.users > 0) << &step - steps;
    }
}

TEST(Lava, WithNothingToClimbTheShopOpensAsAlways) {
    TestArena arena;
    arena.AddBlock({3, 0, 0}, {4, 0.9f, 4});
    SpecialEventController::Instance()->ActiveEvent(InGameSpecialEvents::Floor_Is_Lava);
    arena.Simulate(1);
    EXPECT_TRUE(arena.hero.IsLed());
    EXPECT_FALSE(NavigationHandler::Instance()->target);
}

TEST(Lava, AnUnstableIslandSinksAndLiftsWhoeverStandsThereLater) {
    LavaArena arena;
    auto& events = *SpecialEventController::Instance();
    const Vec3 rest = arena.island.transform.Position();
    arena.Begin();
    arena.Simulate(ShownTheWay);
    arena.Climb();
    arena.Simulate(UntilItIsUp);
    arena.StartWave();
    events.isUnstablePlatformVariantActive = true;
    arena.health.isEventCameraInvincible = true;
    arena.Simulate(1.1f);
    EXPECT_GT(arena.Place().y, 1.8f);
    arena.Put({0, 0, 0});
    arena.Simulate(0.3f);
    EXPECT_EQ(arena.island.transform.Position(), rest) << "he left in time";

    arena.Climb();
    arena.Simulate(2.5f);
    EXPECT_LT(arena.island.transform.Position().y, -10);
    arena.Put(rest);
    arena.EndWave();
    arena.Simulate(1);
    EXPECT_EQ(arena.island.transform.Position(), rest);
    EXPECT_GT(arena.Place().y, 1.9f);
}

TEST(Lava, CutOffAtAnyMomentItLeavesNothing) {
    const auto air = [] { return AirLayer::Over({}).fog; };
    const struct {
        float seeking, onIsland, inWave;  // seconds
    } moments[] = {{1, 0, 0}, {4, 0, 0}, {7, 0, 0}, {ShownTheWay, 1, 0}, {ShownTheWay, 5, 0}, {ShownTheWay, 5, 2}};
    for (const auto& moment : moments) {
        for (const auto end : {LavaArena::EndRun, LavaArena::EndWave}) {
            if (end == LavaArena::EndWave && moment.inWave == 0) continue;  // there is none to end
            SCOPED_TRACE(moment.seeking + moment.onIsland + moment.inWave);
            LavaArena arena;
            const Vec3 usual = air();
            arena.Begin();
            arena.Simulate(moment.seeking);
            if (moment.onIsland > 0) arena.Climb();
            arena.Simulate(moment.onIsland);
            if (moment.inWave > 0) arena.StartWave();
            arena.Simulate(moment.inWave);
            EXPECT_EQ(EventOnMapHandler::IsLavaThere(), moment.onIsland > 0);
            end();
            arena.Simulate(3);
            EXPECT_FALSE(arena.hero.IsHeldByEvent);
            EXPECT_FALSE(EventOnMapHandler::IsLavaThere());
            EXPECT_FALSE(NavigationHandler::Instance()->target);
            EXPECT_FALSE(arena.scan.GetTargetObjTransform() && arena.scan.GetTargetObjTransform()->IsActive());
            EXPECT_EQ(air(), usual);
        }
    }
}
