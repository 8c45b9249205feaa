#pragma once
#include <memory>

#include "game/enemies/EnemyControllerBase.h"
#include "game/enemies/IUpdateObserver.h"
#include "game/enemies/states/EnemyClimbingState.h"
#include "game/enemies/states/EnemyFallAndLandingState.h"
#include "game/enemies/states/EnemyMoveState.h"
#include "game/enemies/states/EnemyPatrollingState.h"

class ZombieAbilityAnimatorEventHandler;

/// An enemy who hunts the hero and attacks him once he is in reach. Each kind of controller says only how.
class HunterController : public EnemyControllerBase, public IUpdateObserver {
public:
    float restBetweenAttacks = 0;                            // seconds of hunting after which he may attack again
    ZombieAbilityAnimatorEventHandler* abilities = nullptr;  // beside it on the same object

    /// Appears on the hero's other side, where there is room to stand, and faces him.
    void TeleportToOppositeSide();
    /// Whatever lies in his contact box now is hurt, until it is switched off again.
    void SetContact(bool hurts);

    bool IsDead() const override { return !isAlive || !object.IsActive(); }
    Transform& CachedTransform() override { return transform; }
    EnemyControllerBase* BaseController() override { return this; }
    void ObservedUpdate() override;
    void ObservedFixedUpdate() override;
    void ObservedLateUpdate() override;

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

protected:
    float rested = 0;  // seconds of hunting since the last attack

    virtual void Attack() = 0;
    /// By `delta`, the way to the hero.
    virtual bool IsInReach() const;
    /// In each tick in which he does nothing but hunt.
    virtual void Hunt(float /*passed*/) {}
    virtual std::unique_ptr<EnemyMoveState> MakeMoveState() { return std::make_unique<EnemyMoveState>(*this); }
    void Enter(IEntityState& next, float blend);

private:
    std::unique_ptr<EnemyMoveState> move;
    EnemyClimbingState climbing{*this};
    EnemyPatrollingState patrolling{*this};
    EnemyFallAndLandingState falling{*this};
    Ref<Object> contact;
    float lookTimer = 0, invulnerableTimer = 0;

    bool IsHunting() const;
    void LookForHero(float passed);
    void CircleHero();
};
