#pragma once
#include "game/player/states/FlipState.h"

/// The hero flips backwards off a wall, facing it all the way, unless another wall behind him comes first.
class BackFlipAndLandingState : public FlipState {
public:
    using FlipState::FlipState;

    void Enter(float animationBlendDuration) override;
    void HandlePhysics() override;
    void HandleInput() override;
};
