#pragma once

/// One thing that the hero or an enemy can be doing: running, climbing, attacking.
class IEntityState {
public:
    virtual ~IEntityState() = default;

    /// The blend is for the clip that the state begins with.
    virtual void Enter(float animationBlendDuration) = 0;
    virtual void Exit() {}
    virtual void HandlePhysics() = 0;  // in each physics step
    virtual void HandleInput() {}      // after each frame
};
