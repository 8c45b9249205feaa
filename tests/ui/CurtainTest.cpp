#include "game/ui/Curtain.h"

#include <gtest/gtest.h>

#include "engine/interface/Interface.h"
#include "engine/interface/Widgets.h"
#include "tests/TestArena.h"

TEST(Curtain, NothingCanBePressedFromItsFirstMomentUntilItOpens) {
    constexpr auto Type = ScreenTransitionType::EndWave;
    TestArena arena;
    Fold& menu = Widgets::Menu("Menu");
    Button& button = Widgets::Press(*menu.first, "Fight!");
    int wentBack = 0;
    menu.GetCanvas().onBack = [&] { wentBack++; };
    menu.GetCanvas().object.SetActive(true);
    arena.Frame();
    const Vec2 place = button.Get<Area>()->PixelOf();
    const auto canBePressed = [&] { return Interface::At(place) == &button.object; };
    EXPECT_TRUE(canBePressed());

    int closed = 0;
    Time::OpenPause("test");  // it doesn't wait for game time
    Curtain::Close(Type, [&] { closed++; });
    arena.Frame();
    Input::Key("Escape", true);
    arena.Frame();
    EXPECT_EQ(wentBack, 0);
    EXPECT_FALSE(canBePressed());
    EXPECT_EQ(closed, 0);
    arena.Simulate(1);
    EXPECT_EQ(closed, 1);
    Curtain::Open();
    arena.Simulate(0.2f);
    EXPECT_TRUE(canBePressed());

    Curtain::Close(Type, [&] { closed++; });  // before it was away
    arena.Frame();
    EXPECT_FALSE(canBePressed());
    arena.Simulate(1);
    EXPECT_EQ(closed, 2);
    Curtain::Open();
    arena.Simulate(1);
    EXPECT_TRUE(canBePressed());
    EXPECT_FALSE(arena.scene.FindByName("Curtain"));
}
