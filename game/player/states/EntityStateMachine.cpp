#include "game/player/states/EntityStateMachine.h"

void EntityStateMachine::Initialize(IEntityState& startingState, float defaultBlendDuration) {
    CurrentState = &startingState;
    CurrentState->Enter(defaultBlendDuration);
}

void EntityStateMachine::ChangeState(IEntityState& newState, float animationBlend) {
    if (&newState != CurrentState) ForceChangeState(newState, animationBlend);
}

void EntityStateMachine::ForceChangeState(IEntityState& newState, float animationBlend) {
    if (CurrentState) CurrentState->Exit();
    Initialize(newState, animationBlend);
}
