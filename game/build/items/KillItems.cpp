#include "game/build/items/KillItems.h"

#include <algorithm>
#include <array>

#include "engine/core/Random.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "game/build/HeroText.h"
#include "game/core/EffectPoolingManager.h"
#include "game/core/EventManager.h"
#include "game/core/FloatingTextPoolingManager.h"
#include "game/core/Helper.h"
#include "game/core/ITakeDamage.h"
#include "game/enemies/EnemyState.h"
#include "game/player/PlayerStatsManager.h"
#include "game/ui/SoundController.h"

void StreakItem::Begin() {
    EventManager::RegisterEvent(EventName::on5EnemyGetKilled, {this, &StreakItem::Gain});
    EventManager::RegisterEvent(EventName::onWaveEnd, {this, &StreakItem::ResetStatsToOriginal});
}

void StreakItem::End() {
    EventManager::UnRegisterEvent(EventName::on5EnemyGetKilled, {this, &StreakItem::Gain});
    EventManager::UnRegisterEvent(EventName::onWaveEnd, {this, &StreakItem::ResetStatsToOriginal});
}

void StreakItem::Gain() {
    constexpr int Told = 9;  // after that many in a wave, the player knows
    SetBonus(Bonus() + 1);
    ShowAura(true);
    if (Bonus() <= Told) HeroText::Say(words.gain, StringStatusColor::Status_Color);
}

void StreakItem::ResetStatsToOriginal() {
    HeroText::Say(words.reset, StringStatusColor::ShieldGain_Color);
    SetBonus(0);
}

// --- Explosions ---

void ExplodeOnDeathItem::Begin() {
    EventManager::RegisterEventWithParam(EventName::onEnemyDie, {this, &ExplodeOnDeathItem::Explode});
}

void ExplodeOnDeathItem::End() {
    EventManager::UnRegisterEventWithParam(EventName::onEnemyDie, {this, &ExplodeOnDeathItem::Explode});
}

void ExplodeOnDeathItem::Explode(Object& enemy) {
    constexpr float EffectSize = 0.5f, Percent = 0.01f;
    const auto* state = enemy.Get<EnemyState>();
    if (!state || !Random::Game().Chance(float(copies) * itemData.value * Percent)) return;
    const Vec3 place = enemy.transform.Position();
    if (Object* effect = EffectPoolingManager::Show(EffectPool::beeBomb_Explosion_Effect_Pool, place)) {
        effect->transform.SetLocalScale(EffectSize);
    }
    SoundController::PlaySoundEffect(GeneralSFXType::Explosion);
    // An execution deals more than anybody has, and would clear the whole crowd.
    const float lastHit = std::min(state->lastReceivedDamage, state->maxHP);
    const auto* stats = PlayerStatsManager::Instance();
    HurtNeighbours(enemy, {.damage = lastHit * float(copies) * Percent,
                           .knockBackForce = stats ? stats->explosionAmplifierKnockbackBonus : 0});
}

/// Whom it kills may explode in turn, so all are found before the first is hurt.
void ExplodeOnDeathItem::HurtNeighbours(const Object& enemy, const Blow& blow) {
    constexpr float Radius = 2.5f;
    std::array<Collider*, 10> found;
    const int count = Physics::OverlapSphere(enemy.transform.Position(), Radius, found, Helper::enemyLayers);
    std::array<ITakeDamage*, found.size()> victims{};
    for (int i = 0; i < count; i++) {
        auto* victim = found[size_t(i)]->Get<ITakeDamage>();
        const bool isKnown = std::ranges::find(victims, victim) != victims.end();
        if (!isKnown && &found[size_t(i)]->object != &enemy) victims[size_t(i)] = victim;
    }
    for (ITakeDamage* victim : victims) {
        if (victim) victim->TakeDamage(blow);
    }
}
