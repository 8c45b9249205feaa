#pragma once
#include "engine/scene/Ref.h"
#include "game/player/states/IEntityState.h"

class PlayerController;

/// The hero stands: he brakes, looks what he stands on, and after a while shows off.
class IdleState : public IEntityState, public Mortal {
public:
    explicit IdleState(PlayerController& hero);

    void Enter(float animationBlendDuration) override;
    void Exit() override;
    void HandlePhysics() override;

private:
    PlayerController& hero;
    float timer = 0;  // since he last looked at the ground
    float timer_StandingStill = 0;
    float tauntActiveTimer = 0;
    bool hasTriggeredEvent = false;
    bool hasPlayTauntAnimation = false;
    bool hasGameStart = false;  // a wave runs

    void BeginWave() { hasGameStart = true; }
    void EndWave();
    void Brake();
    void LookAtGround();
    void CountStandingStill();
    void Taunt();
};
