#pragma once
#include "game/player/states/IEntityState.h"

class PlayerController;

/// The hero hops off an edge: onto a place that he has seen, or just ahead.
class SmallJumpState : public IEntityState {
public:
    explicit SmallJumpState(PlayerController& hero) : hero(hero) {}

    void Enter(float animationBlendDuration) override;
    void Exit() override;
    void HandlePhysics() override;
    void HandleInput() override;

private:
    PlayerController& hero;
    float timer = 0;  // seconds since he took off

    void Launch();
};
