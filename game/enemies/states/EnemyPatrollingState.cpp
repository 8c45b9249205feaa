#include "game/enemies/states/EnemyPatrollingState.h"

#include "engine/core/Random.h"
#include "engine/physics/Physics.h"
#include "game/enemies/EnemyControllerBase.h"
#include "game/enemies/EnemyStats.h"
#include "game/enemies/UpdateManager.h"
#include "game/player/states/EntityStateMachine.h"

void EnemyPatrollingState::Enter(float blendDuration) {
    way = Flat(Random::Game().OnSphere());
    timer = 0;
    enemy.isPatrolling = true;
    EnemyMoveState::Enter(blendDuration);
}

void EnemyPatrollingState::Exit() {
    enemy.isPatrolling = false;
    EnemyMoveState::Exit();
}

void EnemyPatrollingState::HandlePhysics() {
    constexpr float Duration = 2, Blend = 0.1f;
    const float passed = UpdateManager::TickTime();
    if (!enemy.isCurrentlyVisible) way = Normalize(enemy.WayToHero());  // nobody strolls out of the picture
    CheckFallRisk();
    enemy.transform.SetRotation(
        RotateTowards(enemy.transform.Rotation(), LookRotation(chaseDirection), enemy.stats->TurnSpeed * passed));
    timer += passed;
    if (timer > Duration) return enemy.StateMachine->ChangeState(*enemy.MoveState, Blend);
    EnemyMoveState::HandlePhysics();
}

void EnemyPatrollingState::CheckFallRisk() {
    constexpr float Ahead = 0.8f, Deepest = 2;
    const Vec3 next = enemy.transform.Position() + Normalize(way) * Ahead + Up;
    if (!Physics::Raycast({next, -Up}, 1 + Deepest, enemy.stats->EnvironmentLayer)) way = -way;
}

Vec3 EnemyPatrollingState::WishedDirection(const Vec3& towardsHero) const {
    return way == Zero ? towardsHero : Normalize(way);
}

float EnemyPatrollingState::CurrentSpeed() const {
    return Length(way) * EnemyMoveState::CurrentSpeed();
}
