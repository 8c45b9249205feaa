/*
 * Runs the skills that keep reacting after they are taken, through event handlers, routines or an
 * object in the scene. Each remembers what it has added to the shared stats and applies only
 * differences, so other bonuses on the same stat stay untouched. Changes are announced with
 * OnWeaponAndStatsUpgraded. Removal first stops whatever could grant a bonus again, then sets the
 * bonus to zero.
 */
#include "game/build/skills/LastingSkills.h"

#include <cmath>

#include "engine/core/Text.h"
#include "engine/time/Time.h"
#include "game/build/SkillManager.h"
#include "game/build/skills/SlowField.h"
#include "game/core/CustomYields.h"
#include "game/core/EventManager.h"
#include "game/core/FloatingTextPoolingManager.h"
#include "game/player/HeroText.h"
#include "game/player/PlayerController.h"
#include "game/player/PlayerStatsManager.h"
#include "game/run/ChapterController.h"

using HeroText::Say;

// --- Empower ---

void Empower::ApplyEffect() {
    constexpr int ShieldFrom = 3, CriticalFrom = 5;
    Skill::ApplyEffect();
    if (NewLevel() == CriticalFrom) {
        TriggerCriticalDamageWhen4DifferentWeaponHitSameMonster(int(GetCurrentLevelData().value));
    }
    // Only level 3 gets past this, so the handlers are registered once.
    if (NewLevel() != ShieldFrom) return;
    isLevel3Active = true;
    EventManager::RegisterEvent(EventName::onMaxHPRaised, {this, &Empower::UpdateShield});
    EventManager::RegisterEvent(EventName::OnWeaponAndStatsUpgraded, {this, &Empower::UpdateShield});
    UpdateShield();
}

void Empower::RemoveAllEffects() {
    Skill::RemoveAllEffects();
    TriggerCriticalDamageWhen4DifferentWeaponHitSameMonster(0);
    // Below level 3 there are no handlers and no shield to take back.
    if (!std::exchange(isLevel3Active, false)) return;
    EventManager::UnRegisterEvent(EventName::onMaxHPRaised, {this, &Empower::UpdateShield});
    EventManager::UnRegisterEvent(EventName::OnWeaponAndStatsUpgraded, {this, &Empower::UpdateShield});
    SetShield(0);
}

void Empower::UpdateShield() {
    const auto* stats = PlayerStatsManager::Instance();
    // SetShield triggers an event that leads back here; the flag ends that loop.
    if (!stats || isUpdatingShield) return;
    // With a base of 100 and a total of 130 health the shield is 30. Health below the base gives
    // 0, not a negative shield.
    SetShield(std::max(stats->GetStat(StatType::MaxHP) - stats->GetBaseStat(StatType::MaxHP), 0.0f));
}

void Empower::SetShield(float bonus) {
    constexpr float Same = 0.001f;
    auto* stats = PlayerStatsManager::Instance();
    // Rounding differences this small would otherwise change the stat and notify everyone for
    // nothing.
    if (!stats || std::abs(bonus - appliedBonusMaxShield) <= Same) return;
    isUpdatingShield = true;
    stats->AddValueToSpecificStat(StatType::MaxShield, bonus - std::exchange(appliedBonusMaxShield, bonus));
    EventManager::TriggerEvent(EventName::OnWeaponAndStatsUpgraded);
    isUpdatingShield = false;
}

void Empower::TriggerCriticalDamageWhen4DifferentWeaponHitSameMonster(int weapons) {
    // The number of weapons comes from the level's value, whatever the name says; removal writes
    // 0.
    if (auto* stats = PlayerStatsManager::Instance()) stats->weaponsForCritical = weapons;
}

// --- Pick 'em up ---

namespace {
constexpr float SpeedPerStack = 0.01f;
}

void PickEmUp::ApplyEffect() {
    constexpr int SpeedFrom = 3;
    Skill::ApplyEffect();
    // The exchange runs only from level 3 on, so the flag stays false before that. At later levels
    // it is already true, and the handler isn't registered twice.
    if (NewLevel() < SpeedFrom || std::exchange(isSpeedBuffUnlocked, true)) return;
    EventManager::RegisterEvent(EventName::onMaterialCollected, {this, &PickEmUp::CountOrb});
}

void PickEmUp::RemoveAllEffects() {
    Skill::RemoveAllEffects();
    EventManager::UnRegisterEvent(EventName::onMaterialCollected, {this, &PickEmUp::CountOrb});
    // Stopped before the stacks go, or Expire would still announce a reset later.
    SkillManager::Instance()->StopRoutine(speedBuffRoutine);
    SetStacks(0);
    accumulatedMaterial = 0;
    isSpeedBuffUnlocked = false;
}

void PickEmUp::CountOrb() {
    const auto* stats = PlayerStatsManager::Instance();
    const auto* run = ChapterController::Instance();
    if (!stats) return;
    const float gain = stats->GetStat(StatType::EXPGain) + 1 + stats->GetStat(StatType::MaterialPerKillBonus);
    // An EXPGain of 0.5, a bonus of 0.25 and a ratio of 2 give 3.5. Each orb counts for at least
    // 1, and without a run the ratio is 1.
    AddMaterialProgress(std::max(gain * (run ? run->GetCurrentMaterial_Per_Kill_Ratio() : 1), 1.0f));
}

void PickEmUp::AddMaterialProgress(float amount) {
    constexpr float ForOneStack = 100;
    constexpr int MaxStacks = 20;
    // This method is public, so it can be called before the buff is unlocked; such amounts are
    // dropped.
    if (amount <= 0 || !isSpeedBuffUnlocked) return;
    accumulatedMaterial += amount;
    if (accumulatedMaterial < ForOneStack) return;
    // 250 collected makes 2 stacks and leaves 50 for the next one. With 19 stacks held, only 1 of
    // the 2 still fits.
    const int reached = int(accumulatedMaterial / ForOneStack), before = currentStacks;
    accumulatedMaterial -= float(reached) * ForOneStack;
    SetStacks(std::min(before + reached, MaxStacks));
    const int gained = currentStacks - before;
    Say(gained ? Text("+", gained, "% Move Speed") : "+0% Move Speed (Max)", StringStatusColor::Status_Color);
    auto& manager = *SkillManager::Instance();
    // Each full hundred starts the time anew, even at the maximum, where no stack is gained.
    manager.StopRoutine(speedBuffRoutine);
    speedBuffRoutine = manager.StartRoutine(Expire());
}

Routine PickEmUp::Expire() {
    constexpr float Lasts = 5;
    co_await CustomYields::Get(Lasts);
    // Progress towards the next stack survives this; only the stacks are lost.
    SetStacks(0);
    Say("MoveSpeed reset", StringStatusColor::Minus_Color);
}

void PickEmUp::SetStacks(int stacks) {
    auto* stats = PlayerStatsManager::Instance();
    if (!stats || stacks == currentStacks) return;
    // Going from 3 to 5 stacks adds 0.02. The text in AddMaterialProgress shows one percent per
    // stack, so it depends on SpeedPerStack.
    stats->moveSpeedMultiplier += float(stacks - std::exchange(currentStacks, stacks)) * SpeedPerStack;
    EventManager::TriggerEvent(EventName::OnWeaponAndStatsUpgraded);
}

// --- Standing still ---

void StandingStill::ApplyEffect() {
    Skill::ApplyEffect();
    currentBonusDamage = GetCurrentLevelData().value;
    currentBonusAtkSpeed = GetCurrentLevelData().value_2;
    // Whoever already stands with the buff gets the new level at once, without waiting again.
    if (IsBuffActive()) SetBuff(currentBonusAtkSpeed, currentBonusDamage);
    if (!trackingCoroutine.IsRunning()) trackingCoroutine = SkillManager::Instance()->StartRoutine(Watch());
}

void StandingStill::RemoveAllEffects() {
    Skill::RemoveAllEffects();
    SkillManager::Instance()->StopRoutine(trackingCoroutine);
    SetBuff(0, 0);
}

Routine StandingStill::Watch() {
    constexpr float Patience = 3;
    for (float still = 0;; still += Time::Delta()) {
        const auto* hero = PlayerController::Instance();
        if (!hero || LengthSquared(hero->Movement) > 0) {
            still = 0;
            // Said before SetBuff clears the damage, because IsBuffActive goes by it. A missing
            // hero counts as moving.
            if (IsBuffActive()) Say("Standing Still", StringStatusColor::Minus_Color);
            SetBuff(0, 0);
        } else if (still >= Patience && !IsBuffActive()) {
            SetBuff(currentBonusAtkSpeed, currentBonusDamage);
            Say("Standing Still", StringStatusColor::Status_Color);
        }
        co_await NextFrame();
    }
}

void StandingStill::SetBuff(float attackSpeed, float damage) {
    auto* stats = PlayerStatsManager::Instance();
    // Damage stands for the pair here. It also makes the call in every moving frame cheap, since 0
    // equals 0 and no event is sent.
    if (!stats || damage == appliedBonusDamage) return;
    stats->AddValueToSpecificStat(StatType::AttackSpeed,
                                  attackSpeed - std::exchange(appliedBonusAtkSpeed, attackSpeed));
    stats->AddValueToSpecificStat(StatType::Damage, damage - std::exchange(appliedBonusDamage, damage));
    EventManager::TriggerEvent(EventName::OnWeaponAndStatsUpgraded);
}

// --- The One ---

void TheOne::ApplyEffect() {
    Skill::ApplyEffect();
    if (!field) field = SlowField::Build();
    const SkillLevelData& level = GetCurrentLevelData();
    // Values of 0.4 and 0.2 make enemies move at 0.6 of their speed and take 1.2 times the damage.
    // An existing field gets the new factors, too.
    field->Get<SlowField>()->SetFactors(1 - level.value, 1 + level.value_2);
    field->SetActive(true);
}

void TheOne::RemoveAllEffects() {
    Skill::RemoveAllEffects();
    if (field) field->Destroy();
    // Cleared so that taking the skill again builds a new field.
    field = nullptr;
}
