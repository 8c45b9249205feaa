#include "engine/visuals/LightCookieMotion.h"

#include <gtest/gtest.h>

#include "engine/World.h"
#include "engine/visuals/Visual.h"

TEST(LightCookieMotion, CloudsDriftOnAndNeverLeap) {
    World world;
    Object& sun = Object::Create("sun");
    auto& clouds = sun.Add<LightCookieMotion>();
    clouds.layer1 = {.cycleDurationUV = {10, 20},
                     .movementPathU = {0, 1},
                     .movementPathV = {0, 1, 0},
                     .movementMagnitudeUV = {1, 0.1f},
                     .texOffsetUV = {0, 0.5f}};
    sun.SetActive(true);
    const Vec4& shown = Visuals::Air().firstClouds;
    world.Simulate(12.5f);
    EXPECT_NEAR(shown.z, 0.25f, 0.01f) << "a quarter of its second round";
    EXPECT_NEAR(shown.w, 0.5f + 0.1f * 0.75f, 0.01f) << "on its way back";
    EXPECT_EQ(Vec2(Visuals::Air().secondClouds), Vec2(2));
    clouds.Hurry(4);
    world.Simulate(0.1f);
    EXPECT_NEAR(shown.z, 0.29f, 0.01f) << "faster, from where it was";
}
