#include "game/player/states/BackFlipAndLandingState.h"

#include "engine/time/Time.h"
#include "game/player/PlayerController.h"

namespace {
constexpr float resetClimbingDuration = 0.3f;  // until he has left his wall for good
}

void BackFlipAndLandingState::Enter(float animationBlendDuration) {
    const PlayerStats& stats = *hero.playerStats;
    hero.IsTransformReverse = true;
    TakeOff(PlayerAnimationState::backFlipFallingStart, animationBlendDuration);
    const Vec3 launch = Up * stats.BackFlip_Up_Multi - hero.transform.Forward() * stats.BackFlip_FordWard_Multi;
    hero.Rigidbody->velocity = Normalize(launch) * stats.BackFlip_PushForce;
    hero.ResetClimbingSkill(resetClimbingDuration);
}

void BackFlipAndLandingState::HandlePhysics() {
    constexpr float Steerable = 0.15f, WallDistance = 1.05f, WithoutClip = 0.4f;
    timer += Time::Delta();
    if (hasLanded) return EndLanding(WithoutClip, 1);
    const Vec3 back = -hero.transform.Forward();
    if (timer > Steerable) hero.SteerTowards(hero.GetWorldSpaceInput(), airTurnSpeed);
    if (timer > Steerable && hero.IsGrounded) {
        Land(PlayerAnimationState::backFlipLanding);
        hero.Rigidbody->velocity = Normalize(back) * hero.playerStats->BackFlipLanding_PushForce;
    } else if (timer >= resetClimbingDuration && hero.FindWall(back, WallDistance)) {
        hero.ChangeState(*hero.climbingState, 0);
    }
}

void BackFlipAndLandingState::HandleInput() {
    if (!hasLanded) hero.TurnTowards(-hero.GetWorldSpaceInput(), airTurnSpeed);
}
