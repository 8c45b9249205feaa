#include "engine/visuals/ParticleSystem.h"

#include <gtest/gtest.h>

#include "engine/World.h"

TEST(ParticleSystem, TakesAnotherEffectWhileItPlays) {
    World world;
    ParticleSystem& particles = Object::Create("fire").Add<ParticleSystem>("fire_pool");
    particles.object.SetActive(true);
    const auto shown = [&] {
        world.Simulate(0.2f);
        Frame frame;
        Visuals::Fill(frame);
        return frame.particles.size();
    };
    EXPECT_GT(shown(), 0u);
    particles.SetEffect("stain");  // has no particles
    EXPECT_EQ(shown(), 0u);
    particles.SetEffect("fire_pool");
    EXPECT_GT(shown(), 0u);
}
