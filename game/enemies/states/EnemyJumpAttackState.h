#pragma once
#include "engine/core/Math.h"
#include "game/player/states/IEntityState.h"

class HunterController;

/// Marks where the hero stands, crouches, and leaps there. Whoever is below him when he lands is hurt.
class EnemyJumpAttackState : public IEntityState {
public:
    explicit EnemyJumpAttackState(HunterController& enemy) : enemy(enemy) {}

    void Enter(float blendDuration) override;
    void Exit() override;
    void HandlePhysics() override {}
    void HandleInput() override;

private:
    enum class Phase { Crouching, Flying, Landed };

    HunterController& enemy;
    Phase phase = Phase::Crouching;
    float timer = 0;  // in this phase
    Vec3 target{0};
    // The leap as planned: where he is to be at his next tick.
    Vec3 planned{0}, velocity{0};
    float flightTime = 0, falling = 0;  // seconds

    void ChooseTarget();
    void Crouch();
    void TakeOff();
    void Fly();
    void Plan(float seconds);
    bool TryLand();
    void Rest();
    void GiveUp(float blend);
};
