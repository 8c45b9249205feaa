#pragma once
#include "game/enemies/states/EnemyMoveState.h"

/// How dogs hunt: they gallop, slip past the others, and hop onto whatever is low.
class DogMoveState : public EnemyMoveState {
public:
    using EnemyMoveState::EnemyMoveState;

protected:
    CatchUp HowToCatchUp() const override { return {2.5f, 1100}; }
    Vec3 WishedVelocity(float speed) const override;
    void TryStepUp(const Vec3& base, float reach) override;
};
