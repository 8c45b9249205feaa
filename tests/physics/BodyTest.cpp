#include <gtest/gtest.h>

#include "engine/World.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "tests/LogWatch.h"

namespace {
Object& PlaceWall(const Vec3& position, const Vec3& size, const Vec3& angles = Zero) {
    Object& wall = Object::Create("Wall");
    wall.Add<BoxCollider>(size);
    wall.transform.SetPose(position, Euler(angles));
    wall.SetActive(true);
    return wall;
}

Body& PlaceCrate(const Vec3& position) {
    Object& crate = Object::Create("Crate");
    crate.Add<BoxCollider>();
    crate.transform.SetPosition(position);
    Body& body = crate.Add<Body>();
    crate.SetActive(true);
    return body;
}

/// A capsule two metres tall with its feet at the object's position, steered by velocity.
Body& PlaceRunner(const Vec3& position) {
    Object& runner = Object::Create("Runner");
    runner.Add<CapsuleCollider>(0.3f, 2.0f).SetCenter({0, 1, 0});
    runner.transform.SetPosition(position);
    Body& body = runner.Add<Body>();
    body.friction = 0;
    body.frozenRotation = true;
    runner.SetActive(true);
    return body;
}

void Steer(World& world, Body& body, const Vec3& velocity, float seconds) {
    for (float time = 0; time < seconds; time += World::FrameLength) {
        body.velocity = {velocity.x, body.velocity.y, velocity.z};
        world.Frame();
    }
}
}  // namespace

TEST(Body, ACrateFallsOntoAFloorAndRests) {
    World world;
    PlaceWall({0, -0.5f, 0}, {20, 1, 20});
    Body& crate = PlaceCrate({0, 3, 0});
    world.Simulate(0.5f);
    EXPECT_NEAR(crate.transform.Position().y, 3 - 9.81f * 0.125f, 0.12f);
    world.Simulate(2);
    EXPECT_NEAR(crate.transform.Position().y, 0.5f, 0.01f);
    EXPECT_NEAR(Length(crate.velocity), 0, 0.01f);
}

TEST(Body, ACrateSlidesDownASteepSlopeAndStaysOnAGentleOne) {
    const auto slidOn = [](float steepness) {
        World world;
        const Quat tilt = Euler(0, 0, -steepness);
        PlaceWall(tilt * Vec3(0, -0.5f, 0), {40, 1, 4}, {0, 0, -steepness});
        Body& crate = PlaceCrate(tilt * Vec3(0, 0.5f, 0));
        crate.transform.SetRotation(tilt);
        const Vec3 start = crate.transform.Position();
        world.Simulate(1);
        return Distance(start, crate.transform.Position());
    };
    EXPECT_GT(slidOn(40), 0.8f);
    EXPECT_LT(slidOn(10), 0.02f);
}

TEST(Body, ARunnerSteeredAgainstAWallStillFalls) {
    World world;
    PlaceWall({2, 0, 0}, {1, 40, 10});
    Body& runner = PlaceRunner({0, 10, 0});
    Steer(world, runner, {5, 0, 0}, 1);
    EXPECT_NEAR(runner.transform.Position().x, 1.2f, 0.03f);
    EXPECT_LT(runner.transform.Position().y, 5.5f);
}

TEST(Body, WhoFallsFastAlongAWallOrIntoACornerStillStopsAtTheFloor) {
    for (const bool isCorner : {false, true}) {
        World world;
        PlaceWall({2, 0, 0}, {1, 80, 10});
        if (isCorner) PlaceWall({0, 0, 2}, {10, 80, 1});
        PlaceWall({0, -2, 0}, {20, 4, 20});
        Body& runner = PlaceRunner({1, 25, isCorner ? 1.0f : 0.0f});
        float lowest = 25;
        for (int frame = 0; frame < 180; frame++) {
            Steer(world, runner, {12, 0, isCorner ? 12.0f : 0.0f}, World::FrameLength * 0.5f);
            lowest = std::min(lowest, runner.transform.Position().y);
        }
        EXPECT_NEAR(lowest, 0, 0.03f) << (isCorner ? "in a corner" : "along a wall");
    }
}

TEST(Body, ARunnerDoesNotHopOverTheSeamsOfFlatTiles) {
    World world;
    for (int x = 0; x < 30; x++) PlaceWall({float(x), -0.5f, 0}, {1, 1, 4});
    Body& runner = PlaceRunner({0, 0, 0});
    world.Simulate(0.2f);
    float highest = 0, lowest = 0;
    for (int frame = 0; frame < 180; frame++) {
        Steer(world, runner, {8, 0, 0}, World::FrameLength * 0.5f);
        highest = std::max(highest, runner.transform.Position().y);
        lowest = std::min(lowest, runner.transform.Position().y);
    }
    EXPECT_GT(runner.transform.Position().x, 22);
    EXPECT_LT(highest, 0.005f);
    EXPECT_GT(lowest, -0.005f);
}

TEST(Body, NothingFallsThroughAFloorHoweverFast) {
    World world;
    PlaceWall({0, -0.05f, 0}, {100, 0.1f, 100});
    std::vector<Body*> balls;
    for (int i = 0; i < 40; i++) {
        Object& ball = Object::Create("Ball");
        ball.Add<SphereCollider>(0.3f);
        ball.transform.SetPosition({float(i) - 20, 5 + float(i) * 0.037f, 0});
        balls.push_back(&ball.Add<Body>());
        ball.SetActive(true);
        balls.back()->velocity = {0, -40, 0};
    }
    world.Simulate(1);
    for (const Body* ball : balls) EXPECT_NEAR(ball->transform.Position().y, 0.3f, 0.02f);
}

TEST(Body, ForcesActAsTheirKindsSay) {
    const auto speedAfter = [](ForceKind kind) {
        World world;
        Body& crate = PlaceCrate(Zero);
        crate.gravity = false;
        crate.mass = 2;
        crate.AddForce({8, 0, 0}, kind);
        world.Simulate(0.1f);
        return crate.velocity.x;
    };
    EXPECT_NEAR(speedAfter(ForceKind::Force), 0.08f, 1e-4f);
    EXPECT_NEAR(speedAfter(ForceKind::Acceleration), 0.16f, 1e-4f);
    EXPECT_NEAR(speedAfter(ForceKind::Impulse), 4, 1e-4f);
    EXPECT_NEAR(speedAfter(ForceKind::VelocityChange), 8, 1e-4f);
}

TEST(Body, ASpeedThatIsNoNumberStopsItWithOneLine) {
    LogWatch log;
    World world;
    Body& crate = PlaceCrate({0, 3, 0});
    crate.velocity = Vec3(1) / 0.0f - Vec3(1) / 0.0f;
    world.Simulate(0.1f);
    EXPECT_EQ(log.errors.size(), 1u);
    EXPECT_NEAR(crate.transform.Position().y, 3, 0.1f);
}

TEST(Body, AKinematicBodyGoesWhereItIsToldAndPushesOthers) {
    World world;
    PlaceWall({0, -0.5f, 0}, {40, 1, 10});
    Body& crate = PlaceCrate({2, 0.5f, 0});
    Body& piston = PlaceCrate({0, 0.5f, 0});
    piston.SetKinematic(true);
    piston.AddForce({100, 0, 0}, ForceKind::Impulse);  // in vain
    world.Simulate(0.2f);
    EXPECT_EQ(piston.transform.Position().x, 0);
    for (int i = 0; i < 60; i++) {
        piston.MovePosition(piston.Position() + Vec3(0.05f, 0, 0));
        world.Frame();
    }
    EXPECT_GT(piston.Position().x, 2);
    EXPECT_GT(crate.transform.Position().x, piston.Position().x + 0.9f);
}

TEST(Body, WritingToTheTransformMovesTheBody) {
    World world;
    Body& crate = PlaceCrate({0, 50, 0});
    world.Simulate(0.5f);
    crate.transform.SetPosition({100, 20, 0});
    world.Simulate(0.1f);
    EXPECT_NEAR(crate.transform.Position().x, 100, 1e-3f);
    EXPECT_LT(crate.transform.Position().y, 19.6f);  // it kept its speed
}

TEST(Body, AnInterpolatedBodyMovesEvenlyAndIsNotHeldBackByTurning) {
    World world;
    Body& plain = PlaceCrate({0, 0, 0});
    Body& smooth = PlaceCrate({0, 0, 5});
    for (Body* body : {&plain, &smooth}) {
        body->gravity = false;
        body->velocity = {6, 0, 0};
    }
    smooth.interpolated = true;
    world.Simulate(0.1f);
    for (int i = 0; i < 60; i++) {
        const float before = smooth.transform.Position().x;
        smooth.transform.SetRotation(Euler(0, float(i), 0));
        world.Frame();
        EXPECT_NEAR(smooth.transform.Position().x - before, 0.1f, 0.002f);
    }
    EXPECT_NEAR(smooth.transform.Angles().y, 59, 0.01f);
    EXPECT_NEAR(smooth.Position().x, plain.Position().x, 0.001f);
}

TEST(Body, SwitchedOffItsCollidersStandByThemselves) {
    World world;
    Body& ledge = PlaceCrate({0, 5, 0});
    ledge.SetEnabled(false);
    Body& crate = PlaceCrate({0, 7, 0});
    world.Simulate(1);
    EXPECT_EQ(ledge.transform.Position().y, 5);
    EXPECT_NEAR(crate.transform.Position().y, 6, 0.01f);
    ledge.SetEnabled(true);
    world.Simulate(0.5f);
    EXPECT_LT(ledge.transform.Position().y, 4.5f);
}

TEST(Body, WhoComesBackFallsAsHeIsNow) {
    World world;
    PlaceWall({0, -0.5f, 0}, {20, 1, 20});
    Body& crate = PlaceCrate({0, 0.5f, 0});
    for (const float size : {2.0f, 2.0f, 0.5f}) {
        world.Simulate(0.1f);
        crate.object.SetActive(false);
        world.Simulate(0.1f);
        crate.Get<BoxCollider>()->SetSize(Vec3(size));
        crate.transform.SetPosition({5, 2, 0});
        crate.object.SetActive(true);
        world.Simulate(2);
        EXPECT_NEAR(crate.transform.Position().y, size / 2, 0.01f);
    }
}
