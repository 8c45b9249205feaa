#include <gtest/gtest.h>

#include "engine/cameras/Screen.h"
#include "engine/physics/Body.h"
#include "game/core/EventManager.h"
#include "game/enemies/InteractableObjectHealth.h"
#include "game/run/town/ScreenBoundaryManager.h"
#include "tests/TestArena.h"

namespace {
void ExpectPlaced(const BoxCollider& wall, const Vec3& middle, const Vec3& along, float length) {
    EXPECT_LT(Distance(wall.transform.Position(), middle), 0.05f) << wall.object.name;
    EXPECT_GT(Dot(wall.transform.Forward(), along), 0.999f) << wall.object.name;
    EXPECT_LT(Distance(wall.Size(), {10, 20, length}), 0.11f) << wall.object.name;
}
}  // namespace

TEST(ScreenBounds, FourWallsFollowTheEdgesOfTheView) {
    World world;
    Screen::SetSize({1440, 720});
    Camera& camera = Camera::CreateMain();
    camera.view.fieldOfView = 90;
    camera.transform.SetPose({100, 10, 0}, Euler(90, 0, 0));
    auto& bounds = Object::Create("bounds").Add<ScreenBoundaryManager>();
    bounds.object.SetActive(true);
    const auto move = [&](const Vec3& place, const Quat& turn) {
        camera.transform.SetPose(place, turn);
        world.Simulate(0.1f);
    };
    move({0, 10, 0}, Euler(90, 0, 0));
    ExpectPlaced(*bounds.topWall, {0, 0, 10}, Right, 60);
    ExpectPlaced(*bounds.bottomWall, {0, 0, -10}, -Right, 60);
    ExpectPlaced(*bounds.leftWall, {-20, 0, 0}, Forward, 40);
    ExpectPlaced(*bounds.rightWall, {20, 0, 0}, -Forward, 40);

    // Its upper corners see the sky: they count as the world's origin, and between them nothing moves.
    move({0, 10, -20}, NoTurn);
    ExpectPlaced(*bounds.topWall, {0, 0, 10}, Right, 60);
    ExpectPlaced(*bounds.leftWall, {-10, 0, -5}, Normalize(Vec3(20, 0, 10)), std::hypot(20.0f, 10.0f) + 20);
    Screen::SetSize({1280, 720});
}

TEST(ScreenBounds, WrecksStayInSightUntilABossNeedsTheRoom) {
    TestArena arena;
    arena.Simulate(1);
    const auto& bounds = *ChapterController::Instance()->screenBounce->Get<ScreenBoundaryManager>();
    const float edge = bounds.rightWall->transform.Position().x;
    struct {
        const char* story;
        float from, speed;  // metres inside the edge, and a second towards it
        bool isBossHere;
        float goes;  // metres
    } const cases[] = {
        {"one that is thrown against the edge", 4, 8, false, 2},
        {"one that bursts on the edge isn't shot away", 1, 0, false, 0},
        {"with a boss here, nothing stops it", 4, 8, true, 6.4f},
    };
    for (const auto& one : cases) {
        if (one.isBossHere) EventManager::TriggerEvent(EventName::onBossAppear);
        Object& car = InteractableObjectHealth::Build("van");
        car.transform.SetPosition({edge - one.from, 0, 0});
        car.SetActive(true);
        car.Get<InteractableObjectHealth>()->TakeDamage({.damage = 5000});
        arena.Simulate(0.05f);
        auto& body = *car.Get<Body>();
        body.transform.SetPose({edge - one.from, 4, 0}, NoTurn);
        body.velocity = {one.speed, 8, 0};
        body.angularVelocity = Zero;
        arena.Simulate(0.8f);
        EXPECT_NEAR(car.transform.Position().x, edge - one.from + one.goes, 1) << one.story;
        car.SetActive(false);
    }
    EventManager::TriggerEvent(EventName::onChapterEndOrRestartRun);
    EXPECT_TRUE(bounds.object.IsActive());
}
