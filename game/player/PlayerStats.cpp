#include "game/player/PlayerStats.h"

#include "engine/files/Json.h"

#define NUMBER(name) \
    { #name, &PlayerStats::name }

namespace {
struct Number {
    const char* name;
    float PlayerStats::*field;
};
constexpr Number Numbers[] = {
    NUMBER(Idle_To_Move_Dr),
    NUMBER(Move_To_Idle_Dr),
    NUMBER(Jump_To_Idle_Dr),
    NUMBER(Landing_To_Idle_Dr),
    NUMBER(Idle_To_Climbing_Dr),
    NUMBER(Any_To_BackFlip_Dr),
    NUMBER(ClimbingEnd_To_Idle),
    NUMBER(veloctityIncreaseSpeed),
    NUMBER(veloctityDecreaseSpeed),
    NUMBER(TurnSpeed),
    NUMBER(DevideTurningFactor),
    NUMBER(MaxLedgeStepHeight),
    NUMBER(RayCastCheckDistance),
    NUMBER(ClimbingMinSpeed),
    NUMBER(ClimbingMaxSpeed),
    NUMBER(ClimbingAcceleration),
    NUMBER(ClimbToTopSpeed),
    NUMBER(TopReachThreshold),
    NUMBER(ClimbTopOffsetY),
    NUMBER(ClimbTopOffsetZ),
    NUMBER(DoubleClimbTime),
    NUMBER(climbingCancelDistance),
    NUMBER(ClimbingCancelPushForce),
    NUMBER(Parkour_MaxHorizontalDistance),
    NUMBER(Parkour_MaxVerticalDrop),
    NUMBER(Fallback_MaxDropHeightForSmallJump),
    NUMBER(SmallJump_ArcHeight),
    NUMBER(SmallJump_CustomGravity),
    NUMBER(SmallJump_LandingDepthOffset),
    NUMBER(SmallJump_BlindPushForce),
    NUMBER(FrontFlipPushForce),
    NUMBER(FrontFlip_Up_Multi),
    NUMBER(FrontFlip_Forward_Multi),
    NUMBER(LandingFrontFlipPushForce),
    NUMBER(BackFlip_PushForce),
    NUMBER(BackFlip_Up_Multi),
    NUMBER(BackFlip_FordWard_Multi),
    NUMBER(BackFlipLanding_PushForce),
    NUMBER(landingRotateToIdleSpeed),
    NUMBER(rotateToIdle_Dr),
};

PlayerStats Load() {
    PlayerStats stats;
    const Json data = Json::Load("player_stats.json");
    for (const auto& [name, field] : Numbers) stats.*field = data.Real(name, stats.*field);
    return stats;
}
}  // namespace

const PlayerStats& PlayerStats::Shipped() {
    static const PlayerStats stats = Load();
    return stats;
}
