#pragma once
#include "game/enemies/EnemyControllerBase.h"
#include "game/enemies/IUpdateObserver.h"
#include "game/enemies/states/EnemyMeleeAttackState.h"
#include "game/enemies/states/EnemyMoveState.h"

/// The ordinary zombie: runs up to the hero and bites.
class ZombieController : public EnemyControllerBase, public IUpdateObserver {
public:
    bool IsDead() const override { return !isAlive || !object.IsActive(); }
    Transform& CachedTransform() override { return transform; }
    EnemyControllerBase* BaseController() override { return this; }
    void ObservedUpdate() override;
    void ObservedFixedUpdate() override;
    void ObservedLateUpdate() override;
    void RefreshAttackRange() override;

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    EnemyMoveState move{*this};
    EnemyMeleeAttackState attack{*this};
    float attackRangeSqr = 0;
    float distanceCheckTimer = 0, invulnerableTimer = 0;

    void CheckDistanceToPlayer();
};
