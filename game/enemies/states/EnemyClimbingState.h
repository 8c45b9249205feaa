#pragma once
#include "engine/core/Math.h"
#include "engine/time/Routine.h"
#include "game/player/states/IEntityState.h"

class EnemyControllerBase;

/// Climbs the wall that the move state has found, faster and faster, and steps onto its top.
class EnemyClimbingState : public IEntityState {
public:
    explicit EnemyClimbingState(EnemyControllerBase& enemy) : enemy(enemy) {}

    void Enter(float blendDuration) override;
    void Exit() override;
    void HandlePhysics() override {}

private:
    EnemyControllerBase& enemy;
    Vec3 outwards{0};  // from the wall to him
    Vec3 grip{0};      // on the map where he hangs on it
    bool hasReachedTop = false;
    RoutineHandle climb;

    void FindGrip();
    void ComeToWall();
    bool HangsOn() const;
    Routine Climb();
};
