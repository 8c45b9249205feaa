#include "game/core/HapticController.h"

#include "engine/input/Vibration.h"
#include "game/core/save/SaveAndLoad.h"

void HapticController::PlayHaptic(HapticIntensity intensity) {
    const auto* save = SaveAndLoad::Instance();
    if (!save || !save->gunSaveClass.isHapticOn) return;
    Vibration::Start(intensity == HapticIntensity::Light ? 0.05f : 0.1f);
}
