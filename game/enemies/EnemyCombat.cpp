#include "game/enemies/EnemyCombat.h"

#include "game/core/EffectPoolingManager.h"
#include "game/core/EventManager.h"
#include "game/core/FloatingTextPoolingManager.h"
#include "game/core/Helper.h"
#include "game/enemies/EnemyControllerBase.h"
#include "game/enemies/EnemyState.h"
#include "game/enemies/EnemyStats.h"
#include "game/enemies/FlashHitEffect.h"
#include "game/player/PlayerHealth.h"
#include "game/run/StatsCalculator.h"

void EnemyCombat::OnCreate() {
    state = Get<EnemyState>();
}

void EnemyCombat::OnEnable() {
    state->isAlive = true;
}

bool EnemyCombat::IsAlive() const {
    return state->isAlive;
}

float EnemyCombat::GetMaxHP() const {
    return state->maxHP;
}

void EnemyCombat::TakeDamage(const Blow& blow) {
    if (!state->isAlive || !state->canTakeDamage || !Helper::IsPositionOnScreen(transform.Position())) return;
    state->currentHP -= blow.damage;
    Get<FlashHitEffect>()->Flash();
    const Vec3 above = transform.Position() + Up * 2.0f;
    FloatingTextPoolingManager::SpawnFloatingTextAtPosition(above, blow.damage, DamageType::Default);
    if (state->currentHP > 0)
        return Get<EnemyControllerBase>()->AddKnockback(blow.data.attackDir * blow.knockBackForce);
    state->isAlive = false;
    EventManager::TriggerEvent(EventName::onEnemyDie);
    EventManager::TriggerEventWithParam(EventName::onEnemyDie, object);
    EffectPoolingManager::Show(EffectPool::defaultDeath_Effect_Pool, above);
    object.SetActive(false);
}

void EnemyCombat::OnAnimationEvent(std::string_view operation, int) {
    auto* hero = PlayerHealth::Instance();
    if (operation != "MeleeAttack" || !state->isAlive || !hero) return;
    if (Distance(hero->GetWorldPos(), transform.Position()) > Get<EnemyControllerBase>()->stats->attackRange) return;
    hero->TakeDamage({.damage = Get<StatsCalculator>()->current_Dmg_ThisWave(), .from = this});
}
