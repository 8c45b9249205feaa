#include "game/player/states/MoveState.h"

#include <algorithm>
#include <utility>

#include "engine/time/Time.h"
#include "game/events/sky/StepDayNightCycle.h"
#include "game/player/PlayerAnimatorController.h"
#include "game/player/PlayerController.h"
#include "game/player/PlayerIKShootingHandler.h"
#include "game/player/PlayerVFXAndSpecialEffectController.h"

namespace {
constexpr float ProbeHeight = 8;  // above his feet: a block up to this high is something to jump onto

float SlowedBySnow() {
    const auto* weather = StepDayNightCycle::Instance();
    return weather ? weather->SnowySpeedReduction() : 1;
}

Hit FloorBelow(const PlayerController& hero, const Vec3& way) {
    return Physics::Raycast({hero.transform.Position() + Up * ProbeHeight + way, -Up}, Physics::Endless,
                            hero.Environment());
}

/// A ramp carries him up as steeply as it is; a kerb that he hits in full run doesn't throw him.
float FastestRise(const PlayerController& hero, const Vec3& velocity) {
    constexpr float Slow = 1;  // m/s
    if (velocity.y < Slow) return Slow;
    const Vec3 floor = FloorBelow(hero, Zero).normal;
    return Slow + std::max(0.0f, -Dot(Flat(velocity), floor) / std::max(floor.y, 0.1f));
}
}  // namespace

MoveState::MoveState(PlayerController& hero) : hero(hero), stats(*hero.playerStats) {}

void MoveState::Enter(float animationBlendDuration) {
    PlayerVFXAndSpecialEffectController::ActiveTrailWhenPlayerMove(true);
    lastPlace = hero.Rigidbody->Position();
    canChangeStateToIdle = true;
    inputDuration = 0;
    wasGrounded = hero.IsGrounded;
    hero.ShowOnFeet(PlayerAnimationState::run, animationBlendDuration);
}

void MoveState::Exit() {
    inputDuration = 0;
    hero.AnimatorController->SetSpeed(1);
}

/// Feet are as fast as he gets on. Whom a wall stops, he pushes.
void MoveState::ShowPace() {
    constexpr float OfTheClips = 10, Slowest = 3;  // metres a second
    const Vec3 place = hero.Rigidbody->Position();
    const float pace = Distance(place, std::exchange(lastPlace, place)) / Time::StepLength;
    if (!hero.IsGrounded) return;
    hero.AnimatorController->SetSpeed(std::max(pace / hero.transform.Scale().y, Slowest) / OfTheClips);
}

void MoveState::HandlePhysics() {
    ShowPace();
    if (hero.IsOnJumpableSurface) CheckDistanceToDecideState();
    if (Normalize(hero.Movement) == Zero) {
        inputDuration = 0;
        if (canChangeStateToIdle) hero.ChangeState(*hero.idleState, stats.Move_To_Idle_Dr);
        return;
    }
    inputDuration += Time::Delta();
    if (!hero.IsGrounded) {
        wasGrounded = false;
        return;
    }
    if (!wasGrounded) hero.CheckGroundType();
    wasGrounded = true;
    Run();
}

void MoveState::Run() {
    const auto* aim = PlayerIKShootingHandler::Instance();
    const bool hasStar = aim && aim->isInvincibleStarActive;
    const float burst = hasStar ? 1 + 0.5f * Clamp01(2 * inputDuration) : 1;
    const float speed = hero.moveSpeed * burst * SlowedBySnow();

    Body& body = *hero.Rigidbody;
    if (body.IsKinematic()) return;
    if (hero.IsDoing(*this)) body.velocity.y = std::min(body.velocity.y, FastestRise(hero, body.velocity));
    const Vec3 wanted = hero.Movement * speed + Up * body.velocity.y;
    body.velocity = MoveTowards(body.velocity, wanted, stats.velocityIncreaseSpeed * 10 * Time::Delta());
}

void MoveState::HandleInput() {
    constexpr float SharpTurns = 1, TurnFactor = 0.025f;  // seconds of running; share of the turn speed
    if (hero.Movement == Zero) return;
    const float rate = inputDuration <= SharpTurns ? stats.TurnSpeed : stats.TurnSpeed / stats.DivideTurningFactor;
    const Quat goal = LookRotation(hero.Movement);
    hero.transform.SetRotation(Slerp(hero.transform.Rotation(), goal, rate * TurnFactor * Time::Delta()));
}

void MoveState::CheckDistanceToDecideState() {
    constexpr float FlatFrom = -0.35f;  // what still counts as level ground
    const bool isLed = LengthSquared(hero.Movement) > 0.01f;
    const Vec3 direction = isLed ? hero.GetWorldSpaceInput() : hero.transform.Forward();
    const Hit ahead = FloorBelow(hero, direction * hero.transform.Scale().z);
    const float rise = ProbeHeight - ahead.distance;
    const float highestStep = stats.MaxLedgeStepHeight * hero.transform.Scale().y;
    if (!ahead || (rise >= FlatFrom && rise <= highestStep)) return;

    hero.TriggerHighGroundCheckStatus(false);
    canChangeStateToIdle = false;
    hero.HasTargetLandingPoint = FindLandingPoint(direction);
    if (!hero.HasTargetLandingPoint && -rise > stats.Fallback_MaxDropHeightForSmallJump) {
        hero.ChangeState(*hero.frontFlipAndLandingState, 0.05f);
    } else {
        hero.ChangeState(*hero.smallJumpState, 0);
    }
}

/// Only the first flat place counts, and only if he can reach it.
bool MoveState::FindLandingPoint(const Vec3& direction) {
    constexpr float Flat = 0.7f, Stride = 0.2f;
    const Vec3 position = hero.transform.Position();
    const float farthest = stats.Parkour_MaxHorizontalDistance + 1;
    for (float way = hero.transform.Scale().z + 0.1f; way <= farthest; way += Stride) {
        const Hit floor = FloorBelow(hero, direction * way);
        if (!floor || floor.normal.y < Flat || position.y - floor.point.y > stats.Parkour_MaxVerticalDrop) continue;
        hero.TargetLandingPoint = floor.point + direction * stats.SmallJump_LandingDepthOffset;
        return Length(::Flat(hero.TargetLandingPoint - position)) <= stats.Parkour_MaxHorizontalDistance;
    }
    return false;
}
