#include <gtest/gtest.h>

#include "engine/World.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"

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
