#include <gtest/gtest.h>

#include "engine/World.h"
#include "engine/core/Text.h"
#include "engine/interface/Widgets.h"
#include "game/core/UIButtonTweenUtility.h"

namespace {
/// A price and a button to pay it, in a shop that stops the fight.
struct Shop {
    World world;
    Object& screen = Canvas::Create("shop").object;
    Button& buy = Widgets::Press(screen, "Buy");
    Label& price = Widgets::Write(screen, "120");

    Shop() {
        screen.SetActive(true);
        Time::OpenPause("shop");
    }
};
}  // namespace

TEST(ButtonTween, APressedButtonDipsSwingsAndRests) {
    const struct {
        void (*play)(Button& button);
        float dipped;  // seconds after the press
        Vec2 dip;
        float swung;
        Vec2 swing;
    } ways[] = {{UIButtonTweenUtility::PlayScaleOnClick, 0.08f, Vec2(0.85f), 0.23f, Vec2(1.12f)},
                {UIButtonTweenUtility::PlaySquashAndStretchOnClick, 0.1f, {1.1f, 0.85f}, 0.25f, {0.9f, 1.15f}}};
    for (const auto& way : ways) {
        Shop shop;
        const auto isScaled = [&](const Vec2& scale) {
            return Length(Vec2(shop.buy.transform.LocalScale()) - scale) < 0.04f;
        };
        way.play(shop.buy);
        shop.world.Simulate(way.dipped);
        EXPECT_TRUE(isScaled(way.dip));
        way.play(shop.buy);  // pressed again: it begins anew
        EXPECT_EQ(shop.buy.transform.LocalScale(), One);
        shop.world.Simulate(way.swung);
        EXPECT_TRUE(isScaled(way.swing));
        shop.world.Simulate(0.5f);
        EXPECT_EQ(shop.buy.transform.LocalScale(), One);
    }
}

TEST(ButtonTween, ANumberCountsToItsNewValueAndGetsAPush) {
    Shop shop;
    UIButtonTweenUtility::AnimateNumberText(&shop.price, 200, 0.5f);
    shop.world.Simulate(0.25f);
    const int halfway = ParseWhole(shop.price.GetText()).value_or(0);
    EXPECT_GT(halfway, 150);
    EXPECT_LT(halfway, 200);
    shop.world.Simulate(0.3f);
    EXPECT_EQ(shop.price.GetText(), "200");
    EXPECT_GT(shop.price.transform.LocalScale().x, 1);
    shop.world.Simulate(0.3f);
    EXPECT_EQ(shop.price.transform.LocalScale(), One);
}

TEST(ButtonTween, ANumberThatIsTakenBackStaysWhereItWas) {
    Shop shop;
    UIButtonTweenUtility::AnimateNumberText(&shop.price, 200, 0.5f);
    UIButtonTweenUtility::AnimateNumberText(&shop.price, 120, 0.5f);
    shop.world.Simulate(1);
    EXPECT_EQ(shop.price.GetText(), "120");
}

TEST(ButtonTween, ATextThatIsNoNumberIsReplacedAtOnce) {
    Shop shop;
    shop.price.SetText("FREE");
    UIButtonTweenUtility::AnimateNumberText(&shop.price, 30, 0.5f);
    EXPECT_EQ(shop.price.GetText(), "30");
}
