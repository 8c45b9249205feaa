#include <gtest/gtest.h>

#include "engine/World.h"
#include "engine/cameras/Camera.h"
#include "game/enemies/looks/FlashHitEffect.h"

namespace {
class Flash : public testing::Test {
protected:
    World world;
    Object& object = Object::Create("Zombie");
    Look& look = object.Add<ModelRenderer>().look;
    FlashHitEffect& effect = object.Add<FlashHitEffect>();
    const Color green{0.2f, 0.8f, 0.3f, 1}, red{1, 0, 0, 1}, blue{0, 0, 1, 1};

    Flash() {
        look.color = green;
        look.flashAmount = 0.1f;  // a look of his own
        object.SetActive(true);
    }
    void ExpectOwnLook() {
        EXPECT_EQ(look.color, green);
        EXPECT_EQ(look.flashColor, Color(1));
        EXPECT_EQ(look.flashAmount, 0.1f);
        EXPECT_EQ(look.flashIntensity, 1);
        EXPECT_EQ(look.centerGlow, 1);
    }
};
}  // namespace

TEST_F(Flash, AHitFadesAndLeavesNothingBehind) {
    effect.Flash(red, 0.3f, 3);
    world.Frame();
    EXPECT_EQ(look.flashColor, red);
    EXPECT_GT(look.flashAmount, 0.9f);
    world.Simulate(0.1f);
    effect.Flash(blue, 0.3f, 3);  // the next one takes over
    world.Simulate(0.25f);
    EXPECT_EQ(look.flashColor, blue);
    EXPECT_LT(look.flashAmount, 0.2f);
    world.Simulate(0.1f);
    ExpectOwnLook();
}

TEST_F(Flash, WhoIsSwitchedOffInAFlashComesBackWithoutIt) {
    effect.enableHitScale = true;
    effect.Flash();
    world.Frame();
    EXPECT_GT(object.Get<ModelRenderer>()->stretch.x, 1.3f);
    object.SetActive(false);
    ExpectOwnLook();
    EXPECT_EQ(object.Get<ModelRenderer>()->stretch, One);
    object.SetActive(true);
    world.Simulate(0.1f);
    ExpectOwnLook();
}

TEST_F(Flash, AHitInATimeStopBlinksWhiteInTheBlue) {
    effect.StartTimeStopFlash(1);
    world.Frame();
    const Color stopped = look.flashColor;
    effect.Flash(red, 0.1f, 3);
    world.Frame();
    EXPECT_EQ(look.flashColor, Color(1));
    world.Simulate(0.2f);
    EXPECT_EQ(look.flashColor, stopped);
    world.Simulate(0.9f);
    ExpectOwnLook();
}

TEST_F(Flash, ThePulseBeforeAnExplosionQuickens) {
    effect.StartExplosionFlash(2);
    int pulses[2] = {};
    float before = 0;
    for (int frame = 0; frame < 119; frame++) {
        world.Frame();
        pulses[frame / 60] += look.flashAmount > before;
        before = look.flashAmount;
    }
    EXPECT_GE(pulses[1], 2 * pulses[0]);
    world.Simulate(0.1f);
    ExpectOwnLook();
}

TEST_F(Flash, AMarkOutlastsFlashesAndLeavesTheGlowBelowIt) {
    effect.SetAnathemaGlow(true);
    const Color purple = look.flashColor;
    EXPECT_EQ(look.centerGlow, 0);
    effect.SetPermanentColor(red);
    effect.Flash(blue, 0.1f, 3);
    world.Simulate(0.2f);
    EXPECT_EQ(look.color, red);
    EXPECT_EQ(look.flashColor, red);
    effect.RemovePermanentColor();
    EXPECT_EQ(look.color, green);
    EXPECT_EQ(look.flashColor, purple);
    effect.SetAnathemaGlow(false);
    ExpectOwnLook();
}

TEST_F(Flash, NobodyFlashesOutOfSight) {
    Camera::CreateMain();
    object.transform.SetPosition({500, 0, 0});
    effect.Flash();
    EXPECT_FALSE(effect.IsFlashing());
}
