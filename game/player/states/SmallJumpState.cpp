#include "game/player/states/SmallJumpState.h"

#include "engine/time/Time.h"
#include "game/player/PlayerAnimatorController.h"
#include "game/player/PlayerController.h"
#include "game/player/PlayerVFXAndSpecialEffectController.h"
#include "game/player/states/LaunchVelocity.h"

namespace {
constexpr float airTurnSpeed = 180;  // degrees a second
constexpr float maxTime = 0.2f;      // from when on ground below him ends the jump
}  // namespace

void SmallJumpState::Enter(float animationBlendDuration) {
    hero.AnimatorController->ChangeState(PlayerAnimationState::smallJump, animationBlendDuration);
    PlayerVFXAndSpecialEffectController::PlayJump_FB();
    timer = 0;
    hero.Rigidbody->SetKinematic(false);
    Launch();
    hero.ResetClimbingSkill();
}

void SmallJumpState::Launch() {
    constexpr float LowArc = 1.3f, HighArc = 2.5f, ClearlyLower = 0.5f;
    const PlayerStats& stats = *hero.playerStats;
    if (!hero.HasTargetLandingPoint) {
        const Vec3 push = hero.transform.Forward() * 0.5f + hero.transform.Up() * 1.5f;
        hero.Rigidbody->velocity += Normalize(push) * stats.SmallJump_BlindPushForce;
        return;
    }
    const Vec3 start = hero.transform.Position(), target = hero.TargetLandingPoint;
    const float arc = std::max(stats.SmallJump_ArcHeight, start.y - target.y > ClearlyLower ? LowArc : HighArc);
    hero.Rigidbody->velocity = CalculateLaunchVelocity(start, target, arc, stats.SmallJump_CustomGravity);
}

void SmallJumpState::Exit() {
    hero.HasTargetLandingPoint = false;
}

void SmallJumpState::HandlePhysics() {
    if (hero.HasTargetLandingPoint) {
        const float difference = hero.playerStats->SmallJump_CustomGravity - Physics::Gravity().y;
        hero.Rigidbody->AddForce(Up * difference, ForceKind::Acceleration);
    }
    if (LengthSquared(hero.Movement) > 0.01f) hero.SteerTowards(hero.GetWorldSpaceInput(), airTurnSpeed);
    timer += Time::Delta();
    if (timer <= maxTime || !hero.IsGrounded) return;
    hero.CheckGroundType();
    PlayerVFXAndSpecialEffectController::PlayLanding_FB();
    hero.ChangeState(*hero.idleState, hero.playerStats->Jump_To_Idle_Dr);
}

void SmallJumpState::HandleInput() {
    const Vec3 way = Flat(hero.Rigidbody->velocity);
    if (LengthSquared(way) > 0.01f) hero.TurnTowards(way, airTurnSpeed);
}
