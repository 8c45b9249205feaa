#include <gtest/gtest.h>

#include "engine/World.h"
#include "engine/time/Time.h"
#include "game/ui/HybridButton.h"

TEST(HybridButton, FiresOnceWhenItHasBeenHeldLongEnough) {
    World world;
    Time::OpenPause("menu");
    auto& button = Object::Create("Pay").Add<HybridButton>();
    int paid = 0;
    button.onTrigger = [&paid] { paid++; };
    button.object.SetActive(true);
    const struct {
        float seconds;
        int paid;
    } holds[] = {{0.45f, 0}, {0.45f, 0}, {3, 1}, {0.55f, 2}};
    for (const auto& hold : holds) {
        button.OnPointerDown({});
        world.Simulate(hold.seconds);
        button.OnPointerUp({});
        EXPECT_EQ(paid, hold.paid) << hold.seconds;
        world.Simulate(0.2f);
        EXPECT_EQ(button.transform.LocalScale().x, 1);
        EXPECT_EQ(button.transform.LocalPosition(), Zero);
    }
}
