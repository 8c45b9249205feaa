#include "game/player/FlipState.h"

#include "game/core/ScreenShakeController.h"
#include "game/player/PlayerController.h"
#include "game/ui/CameraInGameController.h"

namespace {
void CalmCamera() {
    if (auto* camera = CameraInGameController::Instance()) camera->ResetCameraToDefault();
}
}  // namespace

void FlipState::TakeOff(PlayerAnimationState flight, float blend) {
    if (auto* camera = CameraInGameController::Instance()) camera->ActiveJumpCamera();
    timer = 0;
    hasLanded = false;
    hero.AnimatorController->ChangeState(flight, blend);
    hero.Rigidbody->SetKinematic(false);
}

void FlipState::Land(PlayerAnimationState landing) {
    timer = 0;
    hasLanded = true;
    hero.AnimatorController->ChangeState(landing, 0);
    hero.ResetClimbingSkill();
    CalmCamera();
    if (auto* shakes = ScreenShakeController::Instance()) shakes->ActiveScreenShake(ScreenShakeType::softImpact);
}

void FlipState::EndLanding(float withoutClip, int rotate180) {
    if (timer >= hero.AnimatorController->ClipLength(withoutClip)) hero.ChangeStateToIdle(rotate180);
}

void FlipState::Exit() {
    CalmCamera();
}
