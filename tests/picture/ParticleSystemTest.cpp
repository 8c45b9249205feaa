#include "engine/visuals/ParticleSystem.h"

#include <gtest/gtest.h>

#include "engine/World.h"
#include "engine/cameras/Camera.h"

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

TEST(ParticleSystem, ACloudOfClayHidesNobodyInAClearing) {
    World world;
    Camera::CreateMain().transform.SetPosition({0, 20, 0});
    ParticleSystem& blast = Object::Create("blast").Add<ParticleSystem>("explosion_meteor");
    blast.transform.SetPosition({0, 3, 0});
    blast.object.SetActive(true);
    world.Simulate(0.2f);
    const auto isHidden = [&](const Clearing& clearing) {
        Frame frame;
        frame.atmosphere.clearing = clearing;
        blast.Show(frame);
        return std::ranges::any_of(frame.figures, [](const Figure& cloud) {
            constexpr float Small = 0.2f;
            const float size = Length(Vec3(cloud.matrix[0]));
            return size > Small && Length(Flat(Vec3(cloud.matrix[3]))) < size;
        });
    };
    EXPECT_TRUE(isHidden({}));
    EXPECT_FALSE(isHidden({Up, 1.2f}));
}
