#pragma once
#include "engine/core/Math.h"
#include "game/player/states/FlipState.h"

/// The hero flips forward off a high edge and rolls on when he lands.
class FrontFlipAndLandingState : public FlipState {
public:
    using FlipState::FlipState;

    void Enter(float animationBlendDuration) override;
    void HandlePhysics() override;
    void HandleInput() override;

private:
    void Launch();
    void Fly();
    void Roll();
    bool HasGroundAhead(const Vec3& direction) const;
};
