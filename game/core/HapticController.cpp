#include "game/core/HapticController.h"

#include "engine/feedback/Feedback.h"
#include "engine/files/Read.h"
#include "engine/input/Vibration.h"
#include "game/save/SaveGameClass.h"

namespace {
FeedbackAction VibrateInFeedback(const Json& step) {
    const auto intensity = Read<std::optional<HapticIntensity>>(step["haptic"]);
    return [intensity](const FeedbackMoment&) {
        if (intensity) HapticController::PlayHaptic(*intensity);
    };
}
}  // namespace

void HapticController::OnCreate() {
    Singleton::OnCreate();
    Feedback::AddKind("haptic", VibrateInFeedback);
}

void HapticController::PlayHaptic(HapticIntensity intensity) {
    if (!Instance() || !Saved().isHapticOn) return;
    Vibration::Start(intensity == HapticIntensity::Light ? 0.05f : 0.1f);
}
