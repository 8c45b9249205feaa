#pragma once
#include <vector>

#include "engine/core/Math.h"
#include "engine/time/Routine.h"
#include "game/player/IEntityState.h"

class Collider;
class EnemyControllerBase;

/// Hunts the hero: towards him or around him, along walls, over kerbs, and up whatever can be climbed. Every other
/// state leads back here.
class EnemyMoveState : public IEntityState {
public:
    explicit EnemyMoveState(EnemyControllerBase& enemy) : enemy(enemy) {}

    void Enter(float blendDuration) override;
    void Exit() override;
    void HandlePhysics() override;
    /// Turns the figure to where it runs, in each frame.
    void RotateVisuals();
    /// Runs around the hero for a moment.
    void StartCirclePlayer();

protected:
    EnemyControllerBase& enemy;

private:
    float moveSpeed = 0;
    Vec3 chaseDirection{0};
    Vec3 boidsForce{0};
    float distanceToPlayerSqr = 0;
    float chaseTimer = 0;
    double lastEnvCheckTime = 0;
    float circleTimer = 0;  // above 0 he circles
    float circleSign = 1;
    int probeSide = 0;  // the middle, the left and the right of him take turns
    bool isBlockedByWall = false;
    Vec3 wallNormal{0};
    RoutineHandle stepping;

    void PlayRun(float blendDuration, float speed, float scale);
    void RecoverFromFall();
    void UpdateChaseDirection();
    void LookAhead(float interval);
    bool TryClimb(const Vec3& point, const Vec3& normal);
    void TryStepUp(const Vec3& base, float reach);
    Routine StepUp(Vec3 target);
    void Move();
    float CurrentSpeed() const;
};
