#include <gtest/gtest.h>

#include "engine/World.h"
#include "engine/input/Vibration.h"
#include "game/core/HapticController.h"
#include "game/save/SaveAndLoad.h"
#include "tests/TestFolder.h"

TEST(Haptic, TheMotorRunsOnlyIfThePlayerLikesIt) {
    const TestFolder folder;
    World world;
    float shaken = 0;
    const Vibration::Motor before = Vibration::SetMotor([&](float seconds) { shaken = seconds; });
    Object& managers = Object::Create("managers");
    auto& save = managers.Add<SaveAndLoad>();
    auto& haptics = managers.Add<HapticController>();
    managers.SetActive(true);

    haptics.PlayHaptic(HapticIntensity::Light);
    EXPECT_EQ(shaken, 0.05f);
    haptics.PlayHaptic(HapticIntensity::Heavy);
    EXPECT_EQ(shaken, 0.1f);
    save.gunSaveClass.isHapticOn = false;
    haptics.PlayHaptic(HapticIntensity::Light);
    EXPECT_EQ(shaken, 0.1f);
    Vibration::SetMotor(before);
}
