#include "game/enemies/states/EnemySkillAttackState.h"

#include "engine/animation/Animator.h"
#include "game/enemies/EnemyControllerBase.h"
#include "game/enemies/UpdateManager.h"
#include "game/player/states/EntityStateMachine.h"

void EnemySkillAttackState::Enter(float blendDuration) {
    enemy.StartWarningFlash();
    timer = 0;
    if (enemy.animator) enemy.animator->CrossFade("SkillAttack", blendDuration);
}

void EnemySkillAttackState::HandlePhysics() {
    constexpr float Quickness = 10;  // share of the turn that a second covers
    enemy.Rigidbody.StopHorizontally();
    const Vec3 way = enemy.WayToHero();
    if (LengthSquared(way) < 1e-10f) return;
    const Quat goal = LookRotation(way);
    enemy.transform.SetRotation(Slerp(enemy.transform.Rotation(), goal, Quickness * UpdateManager::TickTime()));
}

void EnemySkillAttackState::HandleInput() {
    constexpr float Blend = 0.15f;
    timer += UpdateManager::TickTime();
    if (timer >= exitStateDuration) enemy.StateMachine->ChangeState(*enemy.MoveState, Blend);
}
