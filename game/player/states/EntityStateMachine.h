#pragma once
#include "engine/scene/Object.h"
#include "game/player/states/IEntityState.h"

/// Remembers which of its owner's states is the current one. The owner makes the states and calls the current one.
class EntityStateMachine : public Component {
public:
    IEntityState* CurrentState = nullptr;

    void Initialize(IEntityState& startingState, float defaultBlendDuration);
    /// Nothing happens if it is the current one already.
    void ChangeState(IEntityState& newState, float animationBlend);
    /// Leaves and enters it even then.
    void ForceChangeState(IEntityState& newState, float animationBlend);
};
