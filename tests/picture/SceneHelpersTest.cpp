#include <gtest/gtest.h>

#include "engine/World.h"
#include "engine/animation/ArmIKHandler.h"
#include "engine/visuals/CorruptionController.h"
#include "engine/visuals/LightMotion.h"
#include "engine/visuals/PhantomFollower.h"
#include "engine/visuals/PositionFollower.h"
#include "engine/visuals/Rotate.h"

namespace {
constexpr float Frame60 = World::FrameLength;

struct SceneHelpers : testing::Test {
    World world;
    Object& object = Object::Create("helper");
};
}  // namespace

TEST_F(SceneHelpers, APhantomStandsWhereItsTargetStoodAndGoesWithIt) {
    Object& hero = Object::Create("hero");
    hero.SetActive(true);
    constexpr int Late = 6;  // frames
    for (const int late : {0, Late}) {
        auto& phantom = Object::Create("phantom").Add<PhantomFollower>();
        phantom.target = hero;
        phantom.delay = (float(late) - 0.5f * float(late > 0)) * Frame60;
        phantom.object.SetActive(true);
        for (int i = 0; i < 30; i++) {
            hero.transform.SetPosition(Right * float(i));
            world.Frame();
            EXPECT_EQ(phantom.transform.Position().x, float(std::max(i - late, 0))) << late;
        }
        hero.SetActive(false);
        world.Frame();
        EXPECT_FALSE(phantom.object.IsActive());
        hero.SetActive(true);
    }
}

TEST_F(SceneHelpers, ALightWandersAtItsOwnHeightAndNeverLeaps) {
    object.transform.SetPosition({4, 2, 0});
    auto& light = object.Add<LightMotion>();
    light.cycleDurationXZ = {1, 1.5f};
    light.movementPathX = {0, 1, 3};  // doesn't end where it began
    object.SetActive(true);
    world.Frame();
    float farthest = 0;
    for (int i = 0; i < 200; i++) {
        const Vec3 before = object.transform.Position();
        world.Frame();
        EXPECT_LT(Distance(before, object.transform.Position()), 0.3f);
        EXPECT_EQ(object.transform.Position().y, 2);
        farthest = std::max(farthest, object.transform.Position().x);
    }
    EXPECT_NEAR(farthest, 7, 0.2f);
}

TEST_F(SceneHelpers, EachMovesItsObjectInItsWay) {
    object.transform.SetAngles({0, 40, 0});
    object.Add<Rotate>().angle = {0, 200, 0};  // what it stands at counts
    object.SetActive(true);
    world.Simulate(1);
    EXPECT_NEAR(object.transform.Angles().y, 140, 4);

    auto& skull = Object::Create("skull").Add<PositionFollower>();
    skull.target = object;
    skull.offset = Up;
    skull.object.SetActive(true);
    object.transform.SetPosition({0, 0, 3});
    world.Simulate(0.5f);
    EXPECT_EQ(skull.transform.Position(), Vec3(0, 1, 3));
    EXPECT_NEAR(skull.transform.Scale().x, 0.65f, 1e-3f);
    skull.target = nullptr;
    skull.ignoreParentRotation = true;
    world.Frame();
    EXPECT_LT(Angle(skull.transform.Rotation(), Euler(-90, 0, -90)), 0.1f);
}

TEST_F(SceneHelpers, GroundIsPoisonedEverFartherAndRecovers) {
    object.transform.SetPosition({0, 0, 9});
    auto& poison = object.Add<CorruptionController>(0);
    object.SetActive(true);
    const auto seen = [] { return AirLayer::Over({}); };
    world.Simulate(4);
    EXPECT_NEAR(seen().corruptRadius, 8, 0.1f);
    EXPECT_EQ(seen().corruptCenter, Vec3(0, 0, 9));
    poison.SetEnabled(false);
    world.Simulate(1);
    EXPECT_NEAR(seen().corruptRadius, 4, 0.1f);
    EXPECT_EQ(seen().corruptCenter, Vec3(0, 0, 9)) << "it shrinks, and doesn't wander";
    world.Simulate(1.1f);
    EXPECT_EQ(seen().corruptRadius, 0);
}

TEST_F(SceneHelpers, ASecondHandKeepsItsHoldHoweverTheGunTurns) {
    Object &gun = Object::Create("gun"), &hand = Object::Create("hand"), &goal = Object::Create("goal");
    gun.transform.SetPosition({5, 0, 0});
    hand.transform.SetPosition({5, 0, 2});
    auto& arm = object.Add<ArmIKHandler>();
    arm.gunTransform = gun;
    arm.handTransform = hand;
    arm.gunTargetTransform = goal;
    object.SetActive(true);
    world.Frame();
    goal.transform.SetAngles({0, 90, 0});
    world.Frame();
    EXPECT_LT(Distance(hand.transform.Position(), {7, 0, 0}), 1e-4f);
    EXPECT_LT(Angle(hand.transform.Rotation(), Euler(0, 90, 0)), 0.1f);
}
