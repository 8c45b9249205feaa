#include "engine/cameras/Camera.h"

#include <gtest/gtest.h>

#include "engine/World.h"
#include "engine/cameras/CameraShake.h"
#include "engine/cameras/Screen.h"
#include "engine/cameras/VirtualCamera.h"

namespace {
VirtualCamera& NewVirtualCamera(Object& target, int priority) {
    Object& object = Object::Create("virtual camera");
    VirtualCamera& camera = object.Add<VirtualCamera>();
    camera.follow = target;
    camera.SetPriority(priority);
    object.SetActive(true);
    return camera;
}

/// A world with a hero and a main camera, on a screen of its own size.
struct Set {
    World world;
    Camera& main = Camera::CreateMain();
    Object& hero = Object::Create("hero");

    explicit Set(Vec2 screen = {1280, 720}) {
        Screen::SetSize(screen);
        hero.SetActive(true);
    }
    ~Set() { Screen::SetSize({1280, 720}); }
};

void ExpectNear(const Vec3& a, const Vec3& b, float distance) {
    EXPECT_LE(Distance(a, b), distance) << a.x << " " << a.y << " " << a.z;
}
}  // namespace

TEST(Camera, KnowsWhereThingsAreInItsView) {
    Set set;
    set.main.view.fieldOfView = 90;
    set.main.transform.SetPosition({1, 2, 3});
    ExpectNear(set.main.WorldToView({1, 2, 13}), {0.5f, 0.5f, 10}, 0.001f);
    ExpectNear(set.main.WorldToView({1, 12, 13}), {0.5f, 1, 10}, 0.001f);
    EXPECT_GT(set.main.WorldToView({2, 2, 13}).x, 0.5f);
    EXPECT_LT(set.main.WorldToView({1, 2, -3}).z, 0);
    ExpectNear(set.main.WorldToScreen({1, -8, 13}), {640, 0, 10}, 0.01f);

    set.main.transform.SetRotation(Euler(30, 50, 0));
    const Vec3 somewhere = set.main.ViewToWorld({0.2f, 0.9f, 7});
    ExpectNear(set.main.WorldToView(somewhere), {0.2f, 0.9f, 7}, 0.001f);
    const Ray ray = set.main.ScreenToRay({0.2f * 1280, 0.9f * 720});
    ExpectNear(ray.At(Distance(ray.origin, somewhere)), somewhere, 0.001f);
    EXPECT_EQ(Camera::Main(), &set.main);
}

TEST(VirtualCamera, ShowsTheHeroFromAboveWithNorthUpOnEveryScreen) {
    for (const Vec2 screen : {Vec2(1280, 720), Vec2(1080, 1920)}) {
        Set set(screen);
        set.hero.transform.SetPosition({20, 0, -10});
        NewVirtualCamera(set.hero, 10).sides = 6.5f;
        set.world.Frame();
        ExpectNear(set.main.WorldToView({20, 0, -10}), {0.5f, 0.5f, screen.x > screen.y ? 20 : 35.6f}, 0.1f);
        for (const float side : {-6.4f, 6.4f}) {
            const float x = set.main.WorldToView({20 + side, 0, -10}).x;
            EXPECT_TRUE(x > 0 && x < 1) << side;
        }
        EXPECT_GT(set.main.WorldToView({20, 0, -5}).y, 0.6f);
        EXPECT_GT(set.main.WorldToView({21, 0, -10}).x, 0.5f);
        EXPECT_LT(set.main.ViewToRay({0.5f, 1}).direction.y, -0.2f) << "the upper edge meets the ground";
        EXPECT_EQ(set.main.view.fieldOfView, 36);
    }
}

TEST(VirtualCamera, FollowsSoftlyAlsoWhileTimeStands) {
    Set set;
    NewVirtualCamera(set.hero, 10);
    set.world.Frame();
    const Vec3 before = set.main.transform.Position();
    Time::OpenPause("shop");
    set.hero.transform.SetPosition({4, 0, 0});
    set.world.Frame();
    const float moved = set.main.transform.Position().x - before.x;
    EXPECT_GT(moved, 0.1f);
    EXPECT_LT(moved, 3);
    set.world.Simulate(1);
    EXPECT_NEAR(set.main.transform.Position().x, before.x + 4, 0.01f);
}

TEST(VirtualCamera, TheHighestIsLiveAndAmongEqualsTheOneRaisedLast) {
    Set set;
    VirtualCamera& fight = NewVirtualCamera(set.hero, 15);
    VirtualCamera& closeUp = NewVirtualCamera(set.hero, 9);
    closeUp.followOffset = {0, 3, -6};
    closeUp.lookAt = set.hero;
    set.world.Frame();
    EXPECT_EQ(VirtualCamera::Live(), &fight);

    closeUp.SetPriority(15);
    set.world.Simulate(0.5f);
    EXPECT_EQ(VirtualCamera::Live(), &closeUp);
    const float onTheWay = set.main.transform.Position().y;
    EXPECT_GT(onTheWay, 4);
    EXPECT_LT(onTheWay, 13);
    set.world.Simulate(0.6f);
    ExpectNear(set.main.transform.Position(), {0, 3, -6}, 0.01f);
    EXPECT_LT(Angle(set.main.transform.Forward(), Vec3(0, 1, 0) - Vec3(0, 3, -6)), 0.1f);

    fight.blend = 0;
    closeUp.object.SetActive(false);
    set.world.Frame();
    ExpectNear(set.main.transform.Position(), fight.followOffset, 0.01f);
}

TEST(VirtualCamera, AGroupIsShownWholeByItsWeights) {
    Set set;
    Object& boss = Object::Create("boss");
    boss.transform.SetPosition({0, 0, 12});
    boss.SetActive(true);
    Object& pair = Object::Create("pair");
    TargetGroup& group = pair.Add<TargetGroup>();
    group.Add(set.hero);
    group.Add(boss, 0);
    pair.SetActive(true);
    VirtualCamera& camera = NewVirtualCamera(pair, 10);
    set.world.Frame();
    ExpectNear(set.main.transform.Position(), camera.followOffset, 0.01f);
    group.members[1].weight = 1;
    set.world.Simulate(2);
    for (const Object* one : {&set.hero, &boss}) {
        const float height = set.main.WorldToView(one->transform.Position()).y;
        EXPECT_GT(height, 0);
        EXPECT_LT(height, 1);
    }
    boss.Destroy();
    set.world.Simulate(2);
    ExpectNear(set.main.transform.Position(), camera.followOffset, 0.01f);
}

TEST(VirtualCamera, WhoIsFilmedByBothStaysInThePictureOnTheWay) {
    Set set;
    VirtualCamera& face = NewVirtualCamera(set.hero, 20);
    face.followOffset = {0, 1, -5};
    face.lookAt = set.hero;
    set.world.Frame();
    NewVirtualCamera(set.hero, 30);
    for (int i = 0; i < 10; i++) {
        set.world.Simulate(0.1f);
        ExpectNear(set.main.WorldToView(Up) * Vec3(1, 1, 0), {0.5f, 0.5f, 0}, 0.15f);
    }
}

TEST(CameraShake, ShakesTheViewForAWhile) {
    Set set;
    NewVirtualCamera(set.hero, 10);
    set.world.Frame();
    const Vec3 calm = set.main.transform.Position();
    CameraShake::Play("HeavyImpact");
    CameraShake::Play("no such shake");
    set.world.Frame();
    EXPECT_GT(Distance(set.main.transform.Position(), calm), 0.1f);
    set.world.Simulate(1);
    ExpectNear(set.main.transform.Position(), calm, 0.0001f);
}
