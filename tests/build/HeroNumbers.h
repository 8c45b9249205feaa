#pragma once
#include <gtest/gtest.h>

#include <map>
#include <string>

#include "game/player/PlayerController.h"
#include "game/player/PlayerHealth.h"
#include "game/player/PlayerStatsManager.h"
#include "game/player/pickups/ItemScanHandler.h"

/// Everything about the hero that items and skills can change, by name.
struct HeroNumbers {
    std::map<std::string, float> numbers;

    static HeroNumbers Now() {
        const PlayerStatsManager& stats = *PlayerStatsManager::Instance();
        const PlayerHealth& health = *PlayerHealth::Instance();
        HeroNumbers now;
        for (const StatType stat : MembersOf<StatType>) {
            now.numbers.emplace(NameOf(stat), stats.dynamicStatDict[stat].currentValue);
        }
        now.numbers.insert({
            {"all his health", stats.maxHPMultiplier},
            {"all his shield", stats.maxShieldMultiplier},
            {"all his armor", stats.armorMultiplier},
            {"all his speed", stats.moveSpeedMultiplier},
            {"all his attack speed", stats.attackSpeedMultiplier},
            {"all his range", stats.attackRangeMultiplier},
            {"cooldown", stats.coolDownSpeedMultiplier},
            {"damage dealt", stats.damageIncrease_Multiplier},
            {"damage kept off", stats.damageReduction_Multiplier},
            {"damage taken", stats.playerDamageTakenAmplifier},
            {"damage that enemies take", stats.globalEnemyDamageTakenMultiplier},
            {"enemies' health", stats.globalEnemyHPMultiplier},
            {"knockback", stats.globalKnockbackMultiplier},
            {"knockback of explosions", stats.explosionAmplifierKnockbackBonus},
            {"critical damage to bosses", stats.criticalDamageIncreasePercentage_BossFightOnly},
            {"range against bosses", stats.attackRangeIncrease_BossFightOnly},
            {"critical hits explode", stats.canExplodeWhenCriticalHit},
            {"weapons for a critical hit", float(stats.weaponsForCritical)},
            {"range hurts", stats.activeGainBonusDamageBaseOnAttackRange},
            {"heals when he dodges", health.canHealthWhenDodgeSuccess},
            {"extra lives", float(health.reviveQuantity)},
            {"pickup range", ItemScanHandler::Instance()->pickupRangeMultiplier},
            {"size", PlayerController::Instance()->transform.Scale().x},
        });
        return now;
    }

    /// Whether he is now as he was then.
    void ExpectStill() const {
        constexpr float Same = 1e-3f;
        const HeroNumbers now = Now();
        for (const auto& [name, value] : numbers) EXPECT_NEAR(now.numbers.at(name), value, Same) << name;
    }
};
