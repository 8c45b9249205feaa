#include "game/enemies/states/EnemyExplodeStates.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "game/enemies/EnemyControllerBase.h"
#include "game/enemies/EnemyState.h"
#include "game/events/sky/StepDayNightCycle.h"
#include "game/run/ChapterController.h"
#include "game/run/StatsCalculator.h"

void EnemySelfExplodeAttackState::Enter(float blendDuration) {
    enemy.StartWarningFlash();
    if (enemy.animator) enemy.animator->CrossFade("Attack", blendDuration);
}

void EnemySelfExplodeAttackState::HandlePhysics() {
    constexpr float Haste = 1.15f, Touching = 0.6f;
    const Vec3 way = enemy.WayToHero();
    if (Length(way) < Touching) return enemy.Rigidbody.StopHorizontally();
    const float scale = std::max(enemy.transform.LocalScale().x, 0.1f);
    float speed = Haste * enemy.Get<StatsCalculator>()->current_MoveSpeed_ThisWave / scale;
    speed *= enemy.state->moveSpeedMultiplier * ChapterController::HordeSpeedMultiplier;
    if (const auto* weather = StepDayNightCycle::Instance()) speed *= weather->SnowySpeedReduction();
    const Vec3 velocity = Normalize(way) * speed;
    enemy.Rigidbody.velocity = {velocity.x, enemy.Rigidbody.velocity.y, velocity.z};
    enemy.TurnToHero();
}

void StandstillAndExplodeState::Enter(float blendDuration) {
    enemy.Rigidbody.Stop();
    enemy.Rigidbody.isKinematic = true;
    enemy.IsOnAttackingState = true;
    if (enemy.animator) enemy.animator->CrossFade("StartExplode", blendDuration);
}

void StandstillAndExplodeState::Exit() {
    enemy.Rigidbody.isKinematic = false;
    enemy.IsOnAttackingState = false;
}
