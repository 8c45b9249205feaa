#pragma once
#include "game/core/Enums.h"
#include "game/core/Singleton.h"

NAMED_ENUM(HapticIntensity, Light, Medium, Heavy)

/// Lets the phone vibrate, if its player likes that.
class HapticController : public Singleton<HapticController> {
public:
    static void PlayHaptic(HapticIntensity intensity);

    /// From then on, feedbacks know the step {"haptic": "Medium"}.
    void OnCreate() override;
};
