#include <gtest/gtest.h>

#include "engine/World.h"
#include "engine/core/Text.h"
#include "game/core/UIButtonTweenUtility.h"

namespace {
struct Label : Component {
    std::string text;
};

struct PausedWorld {
    World world;
    Label& label = Object::Create("price").Add<Label>();

    PausedWorld() {
        label.object.SetActive(true);
        Time::OpenPause("shop");
    }
    Vec3 Scale() const { return label.transform.LocalScale(); }
};
}  // namespace

TEST(ButtonTween, APressedButtonDipsSwingsAndRests) {
    PausedWorld shop;
    UIButtonTweenUtility::PlayScaleOnClick(shop.label.object);
    shop.world.Simulate(0.08f);
    EXPECT_NEAR(shop.Scale().x, 0.85f, 0.03f);
    UIButtonTweenUtility::PlayScaleOnClick(shop.label.object);  // pressed again: it begins anew
    EXPECT_EQ(shop.Scale(), One);
    shop.world.Simulate(0.23f);
    EXPECT_NEAR(shop.Scale().x, 1.12f, 0.03f);
    shop.world.Simulate(0.2f);
    EXPECT_EQ(shop.Scale(), One);
}

TEST(ButtonTween, ANumberCountsToItsNewValueAndGetsAPush) {
    PausedWorld shop;
    shop.label.text = "120";
    UIButtonTweenUtility::AnimateNumberText(shop.label, shop.label.text, 200, 0.5f);
    shop.world.Simulate(0.25f);
    const int halfway = *ParseWhole(shop.label.text);
    EXPECT_GT(halfway, 150);
    EXPECT_LT(halfway, 200);
    shop.world.Simulate(0.3f);
    EXPECT_EQ(shop.label.text, "200");
    EXPECT_GT(shop.Scale().x, 1);
    shop.world.Simulate(0.3f);
    EXPECT_EQ(shop.Scale(), One);
}

TEST(ButtonTween, ATextThatIsNoNumberIsReplacedAtOnce) {
    PausedWorld shop;
    shop.label.text = "FREE";
    UIButtonTweenUtility::AnimateNumberText(shop.label, shop.label.text, 30, 0.5f);
    EXPECT_EQ(shop.label.text, "30");
}
