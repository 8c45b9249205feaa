#include "game/player/states/IdleState.h"

#include "engine/physics/Collider.h"
#include "engine/time/Time.h"
#include "game/core/EventManager.h"
#include "game/player/PlayerAnimatorController.h"
#include "game/player/PlayerController.h"
#include "game/player/PlayerVFXAndSpecialEffectController.h"
#include "game/ui/ScreenEffectController.h"

namespace {
constexpr float MOVE_THRESHOLD_SQR = 0.0001f;
constexpr float checkGroundInterval = 0.2f;
constexpr float StandingStillTime = 1;
constexpr float threshHold = 12;  // seconds until he shows off

void StopParty() {
    ScreenEffectController::Stop(ScreenEffectType::NeonParty);
}
}  // namespace

IdleState::IdleState(PlayerController& hero) : hero(hero) {
    EventManager::RegisterEvent(EventName::OnWaveStart, {this, &IdleState::BeginWave});
    EventManager::RegisterEvent(EventName::onWaveEnd, {this, &IdleState::EndWave});
    EventManager::RegisterEvent(EventName::onChapterEndOrRestartRun, {this, &IdleState::EndWave});
}

void IdleState::EndWave() {
    hasGameStart = false;
    StopParty();
}

void IdleState::Enter(float animationBlendDuration) {
    PlayerVFXAndSpecialEffectController::ActiveTrailWhenPlayerMove(false);
    hero.ShowOnFeet(PlayerAnimationState::idle, animationBlendDuration);
    timer = timer_StandingStill = tauntActiveTimer = 0;
    hasTriggeredEvent = hasPlayTauntAnimation = false;
}

void IdleState::HandlePhysics() {
    if (hero.IsControllable && LengthSquared(hero.Movement) > MOVE_THRESHOLD_SQR) {
        return hero.ChangeState(*hero.moveState, hero.playerStats->Idle_To_Move_Dr);
    }
    Brake();
    LookAtGround();
    CountStandingStill();
    Taunt();
}

void IdleState::Brake() {
    Body& body = *hero.Rigidbody;
    if (!hero.IsGrounded || body.IsKinematic()) return;
    const float loss = hero.playerStats->velocityDecreaseSpeed * 10 * Time::Delta();
    const Vec3 slower = MoveTowards(Flat(body.velocity), Zero, loss);
    body.velocity = {slower.x, body.velocity.y, slower.z};
}

// The only look that also notices that he has left the heights.
void IdleState::LookAtGround() {
    timer += Time::Delta();
    if (timer < checkGroundInterval) return;
    timer = 0;
    const float scale = hero.transform.Scale().y;
    const Hit below = Physics::Raycast({hero.transform.Position() + Up * scale, -Up}, 3 * scale, hero.Environment());
    if (below) hero.TriggerHighGroundCheckStatus(below.collider->object.tag == Tag::ClimbableObject);
}

void IdleState::CountStandingStill() {
    hasTriggeredEvent &= hero.canCheckStandingStillEffect;  // whoever asks next has heard nothing yet
    if (!hero.canCheckStandingStillEffect || hasTriggeredEvent) return;
    timer_StandingStill += Time::Delta();
    if (timer_StandingStill < StandingStillTime) return;
    hasTriggeredEvent = true;
    EventManager::TriggerEvent(EventName::StandingStill_Active);
}

void IdleState::Taunt() {
    if (!hasGameStart || hasPlayTauntAnimation) return;
    tauntActiveTimer += Time::Delta();
    if (tauntActiveTimer < threshHold) return;
    hasPlayTauntAnimation = true;
    hero.AnimatorController->PlayTauntingAnimation();
}

void IdleState::Exit() {
    if (hasPlayTauntAnimation) StopParty();
    if (hasTriggeredEvent) EventManager::TriggerEvent(EventName::StandingStill_DeActive);
}
