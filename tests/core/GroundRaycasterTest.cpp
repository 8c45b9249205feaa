#include "game/core/GroundRaycaster.h"

#include <gtest/gtest.h>

#include "engine/World.h"
#include "engine/physics/Collider.h"
#include "game/core/Layers.h"

namespace {
Object& AddFloor(const Vec3& position, const Vec3& size, const char* tag) {
    Object& floor = Object::Create(tag);
    floor.tag = tag;
    floor.SetLayer(Layer::Environment);
    floor.Add<BoxCollider>(size);
    floor.transform.SetPosition(position);
    floor.SetActive(true);
    return floor;
}
}  // namespace

TEST(GroundRaycaster, FindsTheFloorBelowOrSaysThatThereIsNone) {
    World world;
    AddFloor({0, -0.5f, 0}, {20, 1, 20}, Tag::Ground);
    Vec3 spot;
    EXPECT_TRUE(GroundRaycaster::TryGetGroundPosition({1, 3, 1}, spot));
    EXPECT_NEAR(spot.y, 0, 1e-4f);
    EXPECT_FALSE(GroundRaycaster::TryGetGroundPosition({50, 3, 0}, spot));
    EXPECT_EQ(spot, Vec3(50, 3.22f, 0));
}

TEST(GroundRaycaster, MovesAsideFromABlockThatLeavesNoRoom) {
    World world;
    AddFloor({0, -0.5f, 0}, {40, 1, 40}, Tag::Ground);
    AddFloor({0, 1, 0}, {3, 2, 3}, "Fence");  // no ground to stand on
    Vec3 spot;
    ASSERT_TRUE(GroundRaycaster::TryGetGroundPositionWithClearance(Zero, 1, spot, {.searchStep = 2, .maxRings = 3}));
    EXPECT_NEAR(spot.y, 0, 1e-4f);
    EXPECT_GE(std::max(std::abs(spot.x), std::abs(spot.z)), 2.5f);

    const GroundRaycaster::Search farAway{.maxRings = 2, .minDistFromPoint = Zero, .minDist = 10};
    EXPECT_FALSE(GroundRaycaster::TryGetGroundPositionWithClearance(Zero, 1, spot, farAway));
    EXPECT_EQ(spot, Vec3(0, 0.22f, 0));
}
