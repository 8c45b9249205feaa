#include "game/player/states/FlipState.h"

#include "game/core/ScreenShakeController.h"
#include "game/player/PlayerController.h"
#include "game/ui/CameraInGameController.h"

namespace {
void CalmCamera() {
    CameraInGameController::ResetCameraToDefault();
}
}  // namespace

void FlipState::TakeOff(PlayerAnimationState flight, float blend) {
    CameraInGameController::ActiveJumpCamera();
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
    ScreenShakeController::ActiveScreenShake(ScreenShakeType::softImpact);
}

void FlipState::EndLanding(float withoutClip, int rotate180) {
    if (timer >= hero.AnimatorController->ClipLength(withoutClip)) hero.ChangeStateToIdle(rotate180);
}

void FlipState::Exit() {
    CalmCamera();
}
