#pragma once
#include "engine/scene/Object.h"
#include "game/core/DamageSourceData.h"

/// What happens to an enemy at this moment. The components beside it read and write it; it does nothing by itself.
class EnemyState : public Component {
public:
    float maxHP = 0, currentHP = 0;
    bool isAlive = true;
    bool canTakeDamage = true;  // not before a boss has entered, shortly after appearing, or after the wave
    bool isMutated = false;
    bool isFleeing = false;
    float moveSpeedMultiplier = 1, damageTakenMultiplier = 1;

    bool isStunned = false, isFrozen = false, isKnockbacked = false;
    bool isTakingPoisonDamage = false, isTakingBurnDamage = false;
    bool isGolden = false, isShocked = false;

    DamageSourceData lastDmgSource;
    float lastReceivedDamage = 0;
};
