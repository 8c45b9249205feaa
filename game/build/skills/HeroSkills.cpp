/*
 * Carries out the skills that do more than change stats. Most let Skill apply the ordinary part,
 * then compare NewLevel() with a fixed level to switch on their extra at that level alone. The
 * extras reach the game through events, flags and managers. Health, stats, hero and body are
 * looked up anew each time, and their step is skipped when they are null.
 */
#include "game/build/skills/HeroSkills.h"

#include "game/build/SkillManager.h"
#include "game/core/EventManager.h"
#include "game/core/Helper.h"
#include "game/player/PlayerController.h"
#include "game/player/PlayerHealth.h"
#include "game/player/PlayerStatsManager.h"
#include "game/player/PlayerVFXAndSpecialEffectController.h"
#include "game/save/Purse.h"
#include "game/ui/CameraInGameController.h"
#include "game/weapons/bullets/CircleBullets.h"

using EventManager::TriggerEvent;

void HPRestoreSkill::ApplyEffect() {
    if (auto* health = PlayerHealth::Instance()) health->Heal_Percentage(GetCurrentLevelData().value);
}

void Jackpot::ApplyEffect() {
    Purse::Earn(CurrencyType::Material, GetCurrentLevelData().value);
}

// --- Dice ---

void Dice::ApplyEffect() {
    SetLuck(GetCurrentLevelData().value);
}

void Dice::RemoveAllEffects() {
    SetLuck(0);
}

void Dice::SetLuck(float luck) {
    auto* stats = PlayerStatsManager::Instance();
    // Adds only the difference to the level before: after 5, a level worth 8 adds 3, and removal
    // takes back 8. Without stats the exchange doesn't run either, so the remembered luck stays
    // equal to what was really given.
    if (stats) stats->AddValueToSpecificStat(StatType::Luck, luck - std::exchange(currentAddedLuck, luck));
}

// --- Vitality ---

void Vitality::ApplyEffect() {
    constexpr int LifeFrom = 5;
    Skill::ApplyEffect();
    if (NewLevel() == LifeFrom) TriggerEvent(EventName::onVitalityReviveAdded);
}

void Vitality::RemoveAllEffects() {
    // Asked before the base removal, so the flag is read as the levels left it.
    if (isMaxLevel) TriggerEvent(EventName::onVitalityReviveRemoved);
    Skill::RemoveAllEffects();
}

// --- What surrounds the hero ---

void Boost::ApplyEffect() {
    Skill::ApplyEffect();
    const SkillLevelData& level = GetCurrentLevelData();
    // A level that lists stat changes ends here; one without any sets the fire and the trail.
    if (!level.changes.empty()) return;
    SkillManager::Instance()->SetBurnEffectAroundPlayer(level.value);
    PlayerVFXAndSpecialEffectController::ActiveBurnTrailPassiveThroughSkill(true);
}

void Boost::RemoveAllEffects() {
    Skill::RemoveAllEffects();
    SkillManager::Instance()->SetBurnEffectAroundPlayer(0);
    PlayerVFXAndSpecialEffectController::ActiveBurnTrailPassiveThroughSkill(false);
}

void Defense::ApplyEffect() {
    constexpr int StunFrom = 3, DeflectFrom = 5;
    Skill::ApplyEffect();
    // Set at level 3 only, with the value of that level; levels 4 and 5 don't set it again.
    if (NewLevel() == StunFrom) SkillManager::Instance()->SetStunEffectEnemyAroundPlayer(GetCurrentLevelData().value);
    if (NewLevel() == DeflectFrom) TriggerEvent(EventName::onDamageDeflectionActive);
}

void Defense::RemoveAllEffects() {
    Skill::RemoveAllEffects();
    SkillManager::Instance()->SetStunEffectEnemyAroundPlayer(0);
}

// --- Giant's strength ---

void GiantsStrength::ApplyEffect() {
    constexpr float DegreesPerSize = 35, ViewFollowsAfter = 1;
    // The whole growth so far, not a step: level 3 with a value of 0.1 gives 0.3, so the body
    // grows to 1.3 and the view gets 10.5 degrees.
    const float larger = float(NewLevel()) * GetCurrentLevelData().value;
    Skill::ApplyEffect();
    if (auto* body = PlayerVFXAndSpecialEffectController::Instance()) body->GrowTo(1 + larger);
    CameraInGameController::SetPlayerSizeBonusFOV(larger * DegreesPerSize, ViewFollowsAfter);
}

void GiantsStrength::RemoveAllEffects() {
    // A skill that isn't active leaves size and view alone.
    if (!isActive) return;
    Skill::RemoveAllEffects();
    if (auto* body = PlayerVFXAndSpecialEffectController::Instance()) body->ResetSize();
    CameraInGameController::SetPlayerSizeBonusFOV(0, 0);
}

// --- What kills bring ---

void Gunslinger::ApplyEffect() {
    constexpr int RingFrom = 3;
    Skill::ApplyEffect();
    // Equality keeps the handler from being registered again at later levels.
    if (NewLevel() != RingFrom) return;
    killCap = int(GetCurrentLevelData().value);
    EventManager::RegisterEvent(EventName::onEnemyDie, {this, &Gunslinger::CountKill});
}

void Gunslinger::RemoveAllEffects() {
    Skill::RemoveAllEffects();
    EventManager::UnRegisterEvent(EventName::onEnemyDie, {this, &Gunslinger::CountKill});
    killCounter = 0;
}

void Gunslinger::CountKill() {
    const auto* hero = PlayerController::Instance();
    // With a cap of 10 the tenth kill fires the ring. If there is no hero then, the count isn't
    // reset, and the next kill that finds him fires it.
    if (++killCounter < killCap || !hero) return;
    killCounter = 0;
    CircleBullets::Spawn(hero->transform.Position() + Helper::spawnPosOffSet, true);
}

void LuckyShot::ApplyEffect() {
    constexpr int ExplodesFrom = 3;
    Skill::ApplyEffect();
    auto* stats = PlayerStatsManager::Instance();
    if (stats && NewLevel() == ExplodesFrom) stats->canExplodeWhenCriticalHit = true;
}

void LuckyShot::RemoveAllEffects() {
    Skill::RemoveAllEffects();
    if (auto* stats = PlayerStatsManager::Instance()) stats->canExplodeWhenCriticalHit = false;
}

void PowerShot::ApplyEffect() {
    constexpr int ExecutesFrom = 5;
    Skill::ApplyEffect();
    if (NewLevel() != ExecutesFrom) return;
    EventManager::TriggerEventWithParam(EventName::onExecutionEnemyBelowCertainHP, GetCurrentLevelData().value);
}
