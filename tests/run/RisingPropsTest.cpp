#include <gtest/gtest.h>

#include "engine/World.h"
#include "game/run/town/PositionEffectController.h"

TEST(RisingProps, OneRisesWhenTheHeroComesNearAndStaysUp) {
    World world;
    auto& town = Object::Create("Sunken town").Add<PositionEffectController>();
    town.player = Object::Create("Hero");
    town.player->SetActive(true);
    const Vec3 homes[] = {{0, 2, 5}, {3, 0, 4.01f}};  // exactly in reach, and just beyond it
    for (const Vec3& home : homes) {
        Object& prop = town.object.CreateChild("Prop");
        prop.transform.SetPosition(home);
        town.allPositionalObjects.emplace_back(prop);
    }
    town.player->transform.SetPosition({0, 9, 0});  // how high he is doesn't matter
    town.object.SetActive(true);
    const auto height = [&](int prop) { return town.allPositionalObjects[size_t(prop)]->transform.Position().y; };

    int waited = 0;
    while (height(0) == -8 || waited == 0) {
        world.Frame();
        ASSERT_LT(waited++, 15) << "he was noticed after 0.2 s";
    }
    for (int frame = 1; frame < 12; frame++) world.Frame();
    EXPECT_NEAR(height(0), -8 + 6.48f, 0.01f);
    for (int frame = 12; frame < 80; frame++) world.Frame();
    EXPECT_LT(height(0), 2);
    world.Frame();
    EXPECT_EQ(height(0), 2);

    town.player->transform.SetPosition({100, 0, 0});
    world.Simulate(1);
    EXPECT_EQ(height(0), 2);
    EXPECT_EQ(height(1), -10);
}
