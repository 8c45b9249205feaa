#include "game/enemies/states/EnemyPatrollingState.h"

#include "engine/animation/Animator.h"
#include "engine/core/Random.h"
#include "game/enemies/EnemyControllerBase.h"
#include "game/enemies/EnemyStats.h"
#include "game/enemies/UpdateManager.h"
#include "game/player/states/EntityStateMachine.h"

void EnemyPatrollingState::Enter(float blendDuration) {
    enemy.isPatrolling = true;
    timer = 0;
    way = Flat(Random::Game().OnSphere());
    if (enemy.animator) enemy.animator->CrossFade("Run", blendDuration, 0, Random::Looks().Value());
}

void EnemyPatrollingState::Exit() {
    enemy.isPatrolling = false;
    enemy.Rigidbody.StopHorizontally();
}

void EnemyPatrollingState::HandlePhysics() {
    constexpr float Duration = 2, Blend = 0.1f;
    if (EnemyControllerBase::IsMovementFrozen()) return enemy.Rigidbody.StopHorizontally();
    const float passed = UpdateManager::TickTime();
    if (!enemy.isCurrentlyVisible) way = Normalize(enemy.WayToHero());  // nobody strolls out of the picture
    const Vec3 velocity = way * enemy.stats->MoveSpeed;
    enemy.Rigidbody.velocity = {velocity.x, enemy.Rigidbody.velocity.y, velocity.z};
    enemy.transform.SetRotation(
        RotateTowards(enemy.transform.Rotation(), LookRotation(way), enemy.stats->TurnSpeed * passed));
    timer += passed;
    if (timer > Duration) enemy.StateMachine->ChangeState(*enemy.MoveState, Blend);
}
