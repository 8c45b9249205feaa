#include "game/player/SmallJumpState.h"

#include "engine/time/Time.h"
#include "game/player/LaunchVelocity.h"
#include "game/player/PlayerAnimatorController.h"
#include "game/player/PlayerController.h"
#include "game/player/PlayerVFXAndSpecialEffectController.h"

namespace {
constexpr float airTurnSpeed = 180;  // degrees a second
constexpr float maxTime = 0.2f;      // from when on ground below him ends the jump
}  // namespace

void SmallJumpState::Enter(float animationBlendDuration) {
    constexpr float LowArc = 1.3f, HighArc = 2.5f, ClearlyLower = 0.5f, BlindHop = 15;
    const PlayerStats& stats = *hero.playerStats;
    hero.AnimatorController->ChangeState(PlayerAnimationState::smallJump, animationBlendDuration);
    if (auto* effects = PlayerVFXAndSpecialEffectController::Instance()) effects->jump_FB.Play();
    timer = 0;
    Body& body = *hero.Rigidbody;
    body.SetKinematic(false);
    if (hero.HasTargetLandingPoint) {
        const Vec3 start = hero.transform.Position(), target = hero.TargetLandingPoint;
        const float arc = start.y - target.y > ClearlyLower ? LowArc : HighArc;
        body.velocity = CalculateLaunchVelocity(start, target, std::max(stats.SmallJump_ArcHeight, arc),
                                                stats.SmallJump_CustomGravity);
    } else {
        body.velocity += Normalize(hero.transform.Forward() * 0.5f + hero.transform.Up() * 1.5f) * BlindHop;
    }
    hero.ResetClimbingSkill();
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
    if (auto* effects = PlayerVFXAndSpecialEffectController::Instance()) effects->PlayLanding_FB();
    hero.ChangeState(*hero.idleState, hero.playerStats->Jump_To_Idle_Dr);
}

void SmallJumpState::HandleInput() {
    const Vec3 way = Flat(hero.Rigidbody->velocity);
    if (LengthSquared(way) > 0.01f) hero.TurnTowards(way, airTurnSpeed);
}
