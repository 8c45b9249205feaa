#include <gtest/gtest.h>

#include <algorithm>
#include <array>

#include "engine/World.h"
#include "engine/core/Random.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"

namespace {
template <class Kind, class... Sizes>
Kind& Place(const Vec3& position, Sizes... sizes) {
    Object& object = Object::Create("Thing");
    Kind& collider = object.Add<Kind>(sizes...);
    object.transform.SetPosition(position);
    object.SetActive(true);
    return collider;
}

Vec3 Somewhere(Random& random, float reach) {
    return {random.Range(-reach, reach), random.Range(-reach, reach), random.Range(-reach, reach)};
}

/// Boxes, balls and capsules of all sizes, turned, scaled, some below others.
std::vector<Collider*> ScatterThings(Random& random, int count) {
    std::vector<Collider*> things;
    for (int i = 0; i < count; i++) {
        Object& object = Object::Create("Thing");
        if (i % 3 == 0) things.push_back(&object.Add<BoxCollider>(Vec3(0.2f) + glm::abs(Somewhere(random, 3))));
        if (i % 3 == 1) things.push_back(&object.Add<SphereCollider>(random.Range(0.1f, 1.5f)));
        if (i % 3 == 2) {
            const auto axis = CapsuleCollider::Axis(i / 3 % 3);
            things.push_back(&object.Add<CapsuleCollider>(random.Range(0.1f, 0.8f), random.Range(0.1f, 4.0f), axis));
        }
        things.back()->SetCenter(Somewhere(random, 0.5f));
        object.transform.SetPose(Somewhere(random, 6), Euler(Somewhere(random, 180)));
        object.transform.SetLocalScale(Vec3(0.5f) + glm::abs(Somewhere(random, 1)));
        object.SetActive(true);
    }
    return things;
}

Shape AnyShape(Random& random, int kind, const Vec3& center) {
    const Quat turn = Euler(Somewhere(random, 180));
    if (kind == 0) return Shape::Sphere(center, 0);
    if (kind == 1) return Shape::Sphere(center, random.Range(0.05f, 1.0f));
    if (kind == 2) return Shape::Capsule(center, random.Range(0.1f, 0.5f), random.Range(0.5f, 2.5f), turn);
    return Shape::Box(center, Vec3(0.1f) + glm::abs(Somewhere(random, 1)), turn);
}

/// The space between two solids, found by going to and fro between their nearest points. Slow, but surely right.
float Gap(const Shape& a, const Shape& b) {
    const auto nearestInCore = [](const Shape& shape, const Vec3& point) {
        const Vec3 local = Inverse(shape.rotation) * (point - shape.center);
        return shape.center + shape.rotation * glm::clamp(local, -shape.core, shape.core);
    };
    Vec3 onA = a.center, onB = b.center;
    for (int i = 0; i < 5000; i++) {
        onB = nearestInCore(b, onA);
        const Vec3 next = nearestInCore(a, onB);
        if (Distance(next, onA) < 1e-7f) break;
        onA = next;
    }
    return Distance(onA, onB) - a.radius - b.radius;
}

/// How far a solid gets, in steps as long as the space that is left.
float Walk(Shape shape, const Vec3& direction, float length, const Shape& other) {
    const Vec3 start = shape.center;
    float distance = 0;
    while (distance < length) {
        const float gap = Gap(shape, other);
        if (gap < 0.001f) break;
        distance += gap;
        shape.center = start + direction * distance;
    }
    return distance;
}

Shape Shrunk(Shape shape, float by) {
    (shape.radius > 0 ? shape.radius : shape.core.x) -= by;
    if (shape.radius == 0) shape.core -= Vec3(0, by, by);
    return shape;
}
}  // namespace

TEST(Queries, CastsAndOverlapsAgreeWithASlowAndSureSearch) {
    constexpr float Reach = 15, Unsure = 0.01f;
    World world;
    Random random(7);
    const std::vector<Collider*> things = ScatterThings(random, 60);
    int met = 0, begunInside = 0;
    for (int i = 0; i < 200; i++) {
        const int kind = i % 4;
        const Shape shape = AnyShape(random, kind, Somewhere(random, 6));
        const Vec3 direction = Normalize(Somewhere(random, 1));
        std::array<Hit, 64> hits;
        const std::span<Hit> found(hits.data(), size_t(Physics::CastAll(shape, direction, Reach, hits)));
        std::array<Collider*, 64> touched;
        const std::span<Collider*> overlaps(touched.data(), size_t(Physics::Overlap(shape, touched)));
        EXPECT_TRUE(std::is_sorted(found.begin(), found.end(),
                                   [](const Hit& a, const Hit& b) { return a.distance < b.distance; }));
        for (Collider* thing : things) {
            const Shape solid = thing->WorldShape();
            const auto hit =
                std::find_if(found.begin(), found.end(), [&](const Hit& h) { return h.collider == thing; });
            const bool isFound = hit != found.end();
            const float gap = Gap(shape, solid);
            if (std::abs(gap) < Unsure) continue;
            const bool isTouched = std::find(overlaps.begin(), overlaps.end(), thing) != overlaps.end();
            ASSERT_EQ(isTouched, gap < 0) << "kind " << kind;
            if (gap < 0) {
                begunInside++;
                ASSERT_EQ(isFound, kind != 0) << "a ray doesn't see what it begins in, a solid does";
                if (isFound) {
                    EXPECT_TRUE(hit->distance == 0 && hit->point == Zero);
                }
                continue;
            }
            const float free = Walk(shape, direction, Reach, solid);
            if (!isFound) {
                ASSERT_GE(Walk(shape, direction, Reach, Shrunk(solid, Unsure)), Reach - Unsure) << "kind " << kind;
                continue;
            }
            met++;
            const float slant = std::max(0.05f, -Dot(direction, hit->normal));  // a grazing touch is hard to place
            ASSERT_NEAR(hit->distance, free, 0.01f / slant) << "kind " << kind;
            ASSERT_NEAR(Gap(Shape::Sphere(hit->point, 0), solid), 0, 0.003f) << "kind " << kind;
        }
    }
    EXPECT_GT(met, 150);
    EXPECT_GT(begunInside, 30);
}

TEST(Queries, ASmallBufferKeepsTheNearest) {
    World world;
    for (const float x : {7, 3, 9, 1, 5}) Place<SphereCollider>({x, 0, 0}, 0.5f);
    std::array<Hit, 2> hits;
    EXPECT_EQ(Physics::RaycastAll({Zero, Right}, 20, hits), 2);
    EXPECT_FLOAT_EQ(hits[0].distance, 0.5f);
    EXPECT_FLOAT_EQ(hits[1].distance, 2.5f);
    EXPECT_EQ(hits[1].normal, -Right);
}

TEST(Queries, TheNearestHitPassesOverWhatACastBeginsIn) {
    World world;
    Place<BoxCollider>({0, 0, 0}, Vec3(2));
    Collider& next = Place<BoxCollider>({5, 0, 0}, Vec3(2));
    EXPECT_EQ(Physics::Raycast({Zero, Right}).collider, &next);
    EXPECT_EQ(Physics::SphereCast({Zero, Right}, 0.5f).collider, &next);
    EXPECT_FALSE(Physics::SphereCast({Zero, Right}, 0.5f, 3));
}

TEST(Queries, LayersAndTriggersCanBeLeftOut) {
    World world;
    Collider& trigger = Place<BoxCollider>({2, 0, 0});
    trigger.SetKind(Collider::Kind::Trigger);
    Collider& wall = Place<BoxCollider>({4, 0, 0});
    Collider& enemy = Place<BoxCollider>({6, 0, 0});
    enemy.object.SetLayer(7);
    const Ray ray{Zero, Right};
    EXPECT_EQ(Physics::Raycast(ray).collider, &trigger);
    EXPECT_EQ(Physics::Raycast(ray, 10, {~0u, false}).collider, &wall);
    EXPECT_EQ(Physics::Raycast(ray, 10, 1 << 7).collider, &enemy);
}

TEST(Queries, WhateverChangesIsSeenAtOnce) {
    World world;
    Object& parent = Object::Create("Parent");
    Object& child = parent.CreateChild("Child");
    auto& box = child.Add<BoxCollider>();
    const auto distance = [] { return Physics::Raycast({Zero, Right}, 100).distance; };  // 0: nothing there
    EXPECT_EQ(distance(), 0);
    parent.transform.SetPosition({10, 0, 0});
    parent.SetActive(true);
    EXPECT_FLOAT_EQ(distance(), 9.5f);
    parent.transform.SetPosition({20, 0, 0});
    EXPECT_FLOAT_EQ(distance(), 19.5f);
    parent.transform.SetLocalScale(4);
    EXPECT_FLOAT_EQ(distance(), 18);
    box.SetSize(Vec3(2));
    EXPECT_FLOAT_EQ(distance(), 16);
    parent.transform.SetLocalScale(0);
    EXPECT_EQ(distance(), 0);
    parent.transform.SetLocalScale(1);
    EXPECT_FLOAT_EQ(distance(), 19);
    box.SetEnabled(false);
    EXPECT_EQ(distance(), 0);
    box.SetEnabled(true);
    parent.Destroy();
    EXPECT_FLOAT_EQ(distance(), 19);  // until the end of the frame
    world.Frame();
    EXPECT_EQ(distance(), 0);
}

TEST(Queries, ABatchLeavesFreePlacesEmpty) {
    World world;
    Collider& wall = Place<BoxCollider>({3, 0, 0});
    const std::array<SphereCastCommand, 3> commands{
        {{{Zero, Right}, 0.2f, 5}, {{Zero, Up}, 0.2f, 5}, {{{3, 0, 0}, Right}, 0.2f, 5}}};
    std::array<Hit, 6> hits;
    hits.fill({&wall});
    Physics::SphereCasts(commands, hits, 2);
    EXPECT_EQ(hits[0].collider, &wall);
    EXPECT_NEAR(hits[0].distance, 2.3f, 1e-4f);
    EXPECT_FALSE(hits[1] || hits[2] || hits[3] || hits[5]);
    EXPECT_TRUE(hits[4].collider == &wall && hits[4].distance == 0);  // point-blank
}

TEST(Queries, ABodySweepsAllItsCollidersAndNeverFindsItself) {
    World world;
    Object& car = Object::Create("Car");
    car.Add<BoxCollider>(Vec3(2));
    Object& bumper = car.CreateChild("Bumper");
    bumper.Add<SphereCollider>(0.5f);
    bumper.transform.SetLocalPosition({2, 0, 0});
    Body& body = car.Add<Body>();
    body.SetKinematic(true);
    car.SetActive(true);
    Collider& wall = Place<BoxCollider>({6, 0, 0});
    const Hit hit = body.Sweep(Right, 10);
    EXPECT_EQ(hit.collider, &wall);
    EXPECT_NEAR(hit.distance, 3, 0.001f);
}

TEST(Queries, ABoxIsFoundWhereverItStandsInALargeSlab) {
    const Shape slab = Shape::Box({0, -2, 0}, {80, 4, 80});
    int missed = 0;
    for (float x = -40; x < 40; x += 0.37f) {
        for (float z = -40; z < 40; z += 0.37f) missed += !Shape::Box({x, -0.4f, z}, {0.6f, 1, 0.6f}).Overlaps(slab);
    }
    EXPECT_EQ(missed, 0);
}
