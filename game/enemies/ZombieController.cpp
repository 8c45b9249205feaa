#include "game/enemies/ZombieController.h"

#include <cmath>

#include "engine/time/Time.h"
#include "game/enemies/EnemyData.h"
#include "game/enemies/EnemyJobBurstController.h"
#include "game/enemies/EnemyState.h"
#include "game/enemies/EnemyStats.h"
#include "game/enemies/UpdateManager.h"
#include "game/player/EntityStateMachine.h"
#include "game/player/PlayerController.h"

namespace {
constexpr float Blend = 0.05f;
}

void ZombieController::OnCreate() {
    EnemyControllerBase::OnCreate();
    MoveState = &move;
}

void ZombieController::OnEnable() {
    EnemyControllerBase::OnEnable();
    UpdateManager::RegisterObserver(*this);
    EnemyJobBurstController::RegisterEnemy(*this);
    RefreshAttackRange();
    state->canTakeDamage = false;
    invulnerableTimer = Get<EnemyData>()->invulnerableDurationAfterSpawn;
    distanceCheckTimer = 0;
    StateMachine->Initialize(move, Blend);
}

void ZombieController::OnDisable() {
    UpdateManager::UnRegisterObserver(*this);
    EnemyJobBurstController::UnregisterEnemy(*this);
}

void ZombieController::RefreshAttackRange() {
    attackRangeSqr = stats->attackRange * stats->attackRange;
}

void ZombieController::ObservedUpdate() {
    const bool isProtected = invulnerableTimer > 0;
    invulnerableTimer -= Time::Delta() * UpdateManager::DeltaTimeMultiplier;
    if (isProtected && invulnerableTimer <= 0 && !state->isHarmless) state->canTakeDamage = true;
    if (!IsClimbing && StateMachine->CurrentState == &move) move.RotateVisuals();
}

void ZombieController::ObservedFixedUpdate() {
    ManualFixedUpdate();
    if (CanUpdate()) StateMachine->CurrentState->HandlePhysics();
}

void ZombieController::ObservedLateUpdate() {
    if (!CanUpdate()) return;
    ManualLateUpdate();
    StateMachine->CurrentState->HandleInput();
    if (!IsClimbing) CheckDistanceToPlayer();
}

void ZombieController::CheckDistanceToPlayer() {
    constexpr float Interval = 0.1f;
    distanceCheckTimer -= Time::Delta() * UpdateManager::DeltaTimeMultiplier;
    if (distanceCheckTimer > 0) return;
    distanceCheckTimer = Interval;
    const auto* hero = PlayerController::Instance();
    if (!hero) return;
    delta = hero->transform.Position() - transform.Position();
    const bool isLevel = !canCompareYAxisToPlayer || std::abs(delta.y) <= yTolerance;
    isAttacking = !IsFleeing() && isLevel && LengthSquared(delta) <= attackRangeSqr;
    if (isAttacking) StateMachine->ChangeState(attack, Blend);
}
