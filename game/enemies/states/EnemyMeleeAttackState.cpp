#include "game/enemies/states/EnemyMeleeAttackState.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/time/Time.h"
#include "game/enemies/EnemyJobBurstController.h"
#include "game/enemies/EnemyStats.h"
#include "game/enemies/UpdateManager.h"
#include "game/player/Hero.h"
#include "game/player/PlayerController.h"
#include "game/player/states/EntityStateMachine.h"

void EnemyMeleeAttackState::Enter(float blendDuration) {
    timer = 0;
    enemy.StartWarningFlash();
    if (enemy.animator) enemy.animator->CrossFade("Attack", blendDuration);
}

void EnemyMeleeAttackState::Exit() {
    enemy.IsOnAttackingState = false;
}

void EnemyMeleeAttackState::HandleInput() {
    constexpr float OutOfReach = 1.2f;  // times his reach: there is no point in going on
    constexpr float Blend = 0.15f;
    const auto* hero = PlayerController::Instance();
    if (!hero) return;
    // In space, as his blows count: whoever is climbed away from doesn't strike at the wall for ever.
    const float away = Distance(hero->transform.Position(), enemy.transform.Position());
    const float reach = enemy.AttackRange();
    const bool isLosingHim = autoExitAfterDuration || away > reach;
    timer = isLosingHim ? timer + Time::Delta() * UpdateManager::DeltaTimeMultiplier : 0;
    const bool isGone = !autoExitAfterDuration && away > reach * OutOfReach;
    if (isGone || timer >= exitStateDuration) enemy.StateMachine->ChangeState(*enemy.MoveState, Blend);
}

void EnemyMeleeAttackState::HandlePhysics() {
    constexpr float Creep = 0.2f;  // of his speed
    const auto* hero = PlayerController::Instance();
    if (!hero) return;
    const Vec3 way = Flat(hero->transform.Position() - enemy.transform.Position());
    if (enemy.isCurrentlyVisible && LengthSquared(way) > 1e-10f) {
        const float step = enemy.stats->TurnSpeed * Time::Delta() * UpdateManager::FixedDeltaTimeMultiplier;
        enemy.transform.SetRotation(RotateTowards(enemy.transform.Rotation(), LookRotation(way), step));
    }
    const auto* crowd = EnemyJobBurstController::Instance();
    if (enemy.Rigidbody.isKinematic || !crowd) return;
    const Vec3 push = crowd->GetBoidsForce(enemy.EnemyIndex);
    const bool touchesHim = Length(way) < Hero::Radius + enemy.ElbowRoom();
    const float creep = touchesHim ? 0 : std::max(0.0f, Creep - 0.04f * Length(push)) * enemy.stats->MoveSpeed;
    const Vec3 velocity = push * 0.8f + Normalize(way) * creep;
    enemy.Rigidbody.velocity = {velocity.x, enemy.Rigidbody.velocity.y, velocity.z};
}
