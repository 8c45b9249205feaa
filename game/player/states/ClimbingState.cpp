#include "game/player/states/ClimbingState.h"

#include "engine/physics/Collider.h"
#include "engine/time/Time.h"
#include "game/player/PlayerAnimatorController.h"
#include "game/player/PlayerController.h"
#include "game/player/PlayerIKShootingHandler.h"
#include "game/ui/CameraInGameController.h"

namespace {
constexpr float ApproachTime = 0.15f;      // until he touches the wall, and looks for its end
constexpr float WallCheckDistance = 0.9f;  // less than to the next step of a stair of blocks
constexpr float WallCheckHeight = 0.5f;
constexpr float maxTimeToClimbToTop = 2;
}  // namespace

void ClimbingState::Enter(float animationBlendDuration) {
    Tween::KillAll(hero.object);
    isDoubleClimb = Time::Now() - lastEnterTime <= double(hero.playerStats->DoubleClimbTime);
    lastEnterTime = Time::Now();
    phase = Phase::Climbing;
    timer = 0;
    hero.IsClimbing = true;
    hero.Velocity = Zero;
    hero.Rigidbody->SetKinematic(true);
    currentKinematicPos = hero.Rigidbody->Position();
    FaceWall();

    const float usualSpeed = hero.playerStats->ClimbingMinSpeed / hero.transform.Scale().y;
    currentClimbSpeed = hero.IsClimbBoosted ? usualSpeed * 1.5f : usualSpeed;
    hero.IsClimbBoosted = false;

    if (auto* aim = PlayerIKShootingHandler::Instance()) aim->DeactivateIKAndWeaponsForClimbing();
    hero.AnimatorController->ChangeState(PlayerAnimationState::climbingEnter, animationBlendDuration);
    CameraInGameController::ActiveClimbingFeedBack();
}

/// Whichever way he came. He may have grabbed it from a little away, or at its very edge, and draws himself up to it
/// while he begins.
void ClimbingState::FaceWall() {
    constexpr float Slack = 0.1f;
    const Vec3 toWall = -Normalize(Flat(hero.WallNormal)), scale = hero.transform.Scale();
    const float radius = hero.capsuleCollider->Radius() * scale.x;
    hero.IsTransformReverse = false;
    hero.transform.SetRotation(LookRotation(toWall));
    const Vec3 place = Flat(currentKinematicPos), way = Flat(hero.WallPoint) - place;
    const Vec3 straight = toWall * Dot(way, toWall), aside = way - straight;
    const Ray ahead{currentKinematicPos + Up * WallCheckHeight * scale.y, toWall};
    const bool isBeforeIt = bool(Physics::Raycast(ahead, Length(straight) + Slack, hero.Environment()));
    hold = place + straight - toWall * radius;
    if (!isBeforeIt) hold += aside + Normalize(aside) * radius / 2.0f;
    approachSpeed = Distance(place, hold) / ApproachTime;
}

void ClimbingState::Exit() {
    hero.IsClimbing = false;
    hero.Rigidbody->SetKinematic(false);
    auto* aim = PlayerIKShootingHandler::Instance();
    if (aim && !hero.isDead) aim->ReactivateIKAndWeaponsAfterClimbing();
}

void ClimbingState::HandlePhysics() {
    timer += Time::Delta();
    if (phase == Phase::Climbing) return Climb();
    if (phase == Phase::PullingUp) return PullUp();
    HopOff();
}

void ClimbingState::MoveTo(const Vec3& position) {
    currentKinematicPos = position;
    hero.Rigidbody->MovePosition(position);
}

void ClimbingState::Climb() {
    constexpr float PullsAway = 0.5f;
    if (Dot(hero.GetWorldSpaceInput(), -hero.transform.Forward()) > PullsAway) return WallCancel();

    const PlayerStats& stats = *hero.playerStats;
    const float scale = hero.transform.Scale().y, step = Time::Delta();
    currentClimbSpeed =
        std::min(currentClimbSpeed + stats.ClimbingAcceleration / scale * step, stats.ClimbingMaxSpeed / scale);
    const float height = currentKinematicPos.y + currentClimbSpeed * hero.tempSpeedMultiplier * step;
    MoveTo(MoveTowards(Flat(currentKinematicPos), hold, approachSpeed * step) + Up * height);
    if (timer >= ApproachTime && !HasWallAhead()) FindTop();
}

bool ClimbingState::HasWallAhead() const {
    const Vec3 scale = hero.transform.Scale();
    const Vec3 middle = currentKinematicPos + Up * WallCheckHeight * scale.y;
    const Vec3 side = hero.transform.Right() * hero.capsuleCollider->Radius() * scale.x * 0.5f;
    for (const Vec3& from : {middle, middle - side, middle + side}) {
        const Hit hit =
            Physics::Raycast({from, hero.transform.Forward()}, WallCheckDistance * scale.y, hero.Environment());
        if (hit && hit.collider->object.tag == Tag::ClimbableObject) return true;
    }
    return false;
}

void ClimbingState::FindTop() {
    const PlayerStats& stats = *hero.playerStats;
    const Vec3 scale = hero.transform.Scale();
    const Vec3 guess = currentKinematicPos + Up * (stats.ClimbTopOffsetY + 0.1f) * scale.y +
                       hero.transform.Forward() * (stats.ClimbTopOffsetZ + 0.1f) * scale.z;
    const Hit top = Physics::Raycast({guess + Up, -Up}, 3, hero.Environment());
    const bool isAbove = top && top.point.y > currentKinematicPos.y;  // behind a thin wall there may be only ground
    topPosition = isAbove ? top.point : guess;
    phase = Phase::PullingUp;
    timer = 0;
}

void ClimbingState::PullUp() {
    const PlayerStats& stats = *hero.playerStats;
    const float step = stats.ClimbToTopSpeed * Time::Delta() * hero.tempSpeedMultiplier;
    MoveTo(MoveTowards(currentKinematicPos, topPosition, step));
    const bool isThere = Distance(currentKinematicPos, topPosition) <= stats.TopReachThreshold;
    if (isThere || timer >= maxTimeToClimbToTop) FinishClimbToTop();
}

void ClimbingState::FinishClimbToTop() {
    constexpr float SpeedAtTop = 2;
    const PlayerStats& stats = *hero.playerStats;
    const bool isRunning = LengthSquared(hero.Movement) > 0.0001f;
    hero.Rigidbody->SetKinematic(false);
    hero.Rigidbody->velocity = Normalize(Flat(hero.transform.Forward())) * SpeedAtTop;
    if (isDoubleClimb) {
        hero.ChangeState(*hero.frontFlipAndLandingState, stats.Jump_To_Idle_Dr);
    } else {
        hero.ChangeState(isRunning ? *hero.moveState : *hero.idleState, stats.ClimbingEnd_To_Idle);
    }
    hero.TriggerHighGroundCheckStatus(true);
}

/// Near the ground he hops off, higher up he leaves with a back flip.
void ClimbingState::WallCancel() {
    const PlayerStats& stats = *hero.playerStats;
    hero.IsClimbing = false;
    hero.Rigidbody->SetKinematic(false);
    hero.ResetClimbingSkill();
    const Hit ground = Physics::Raycast({currentKinematicPos, -Up}, Physics::Endless, hero.Environment());
    if (ground.distance > stats.climbingCancelDistance) {
        return hero.ChangeState(*hero.backFlipAndLandingState, stats.Any_To_BackFlip_Dr);
    }
    phase = Phase::HoppingOff;
    timer = 0;
    const Vec3 away = -hero.transform.Forward();
    hero.AnimatorController->ChangeState(PlayerAnimationState::climbing_Cancel, 0.05f);
    hero.Rigidbody->velocity += Normalize(away + Up) * stats.ClimbingCancelPushForce;
}

void ClimbingState::HopOff() {
    constexpr float TakesOff = 0.1f, Longest = 0.7f;
    hero.TurnTowards(hero.Rigidbody->velocity, hero.playerStats->landingRotateToIdleSpeed);
    if (timer >= Longest || (timer >= TakesOff && hero.IsGrounded)) {
        hero.ChangeState(*hero.idleState, hero.playerStats->Jump_To_Idle_Dr);
    }
}
