#include "engine/visuals/AirLayer.h"

#include <gtest/gtest.h>

#include "engine/World.h"

TEST(AirLayer, WhoeverGoesTakesOnlyWhatHeBrought) {
    World world;
    const auto sun = [] { return AirLayer::Over({.sun = Vec3(1)}).sun.x; };
    const auto fade = [](float share) { return [share](Atmosphere& air) { air.sun *= share; }; };
    AirLayer night(1, fade(0.2f)), rain(0, [](Atmosphere&air) { air.sun = Vec3(0.5f); });
    EXPECT_NEAR(sun(), 0.1f, 1e-5f) << "the night lies over the rain, though it came first";
    AirLayer lava(2, fade(2), 1);
    EXPECT_NEAR(sun(), 0.1f, 1e-5f);
    world.Simulate(0.5f);
    EXPECT_NEAR(sun(), 0.15f, 0.01f) << "half of the way";
    rain.Lift();
    lava.Lift();
    world.Simulate(1);
    EXPECT_NEAR(sun(), 0.2f, 1e-5f);
    night = {};
    EXPECT_EQ(sun(), 1);
}
