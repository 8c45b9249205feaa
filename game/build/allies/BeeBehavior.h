#pragma once
#include "game/build/allies/FlyingAlly.h"

class BeeBombBehavior;

/// Carries a bomb to the nearest enemy, drops it beside him and is gone. It keeps its height even when the hero climbs.
class BeeBehavior : public FlyingAlly {
public:
    BeeBehavior() : FlyingAlly({.targetAltitude = 5, .horizontalSpeed = 5, .swarmHeight = 1, .scanPause = 0.5f}) {}

    /// Switched off; the bullet manager's pool builds it.
    static Object& Build();

    void OnEnable() override;
    void OnLateUpdate() override;
    void OnDisable() override;

private:
    Ref<BeeBombBehavior> currentBomb;

    float Altitude() const override { return habits.targetAltitude; }
    EnemyControllerBase* FindEnemy() const override;
    Routine Attack(Vec3 enemy) override;
    void SpawnBomb();
    void DropBomb();
    Routine Escape(Vec3 way);
};
