#pragma once
#include "engine/scene/Object.h"
#include "game/core/DamageSourceData.h"

/// Poison or fire on an enemy: hurts him again and again until it ends.
struct Ailment {
    float DPS = 0;  // of each tick
    float timer = 0, duration = 0, tickTimer = 0;
    Ref<Object> particle;

    bool IsActive() const { return duration > 0; }
};

/// What happens to an enemy at this moment. The components beside it read and write it; it does nothing by itself.
class EnemyState : public Component {
public:
    float maxHP = 0, currentHP = 0;
    bool isAlive = true;
    bool canTakeDamage = true;  // not before a boss has entered, shortly after appearing, or after the wave
    bool isHarmless = false;    // the wave is over: he stands still and hurts nobody
    bool isMutated = false;
    bool isFleeing = false;
    float moveSpeedMultiplier = 1, damageTakenMultiplier = 1;
    bool hasTrigger20HPEvent = false;  // a boss has flown into a rage

    bool isStunned = false, isFrozen = false, isShocked = false;
    float stunTimer = 0, stunDuration = 0;
    float freezeTimer = 0, freezeDuration = 0;
    float shockTimer = 0, shockDuration = 0;
    bool isKnockbacked = false;
    bool isGolden = false;
    Ailment poison, burn;
    Ref<Object> particleStun;

    DamageSourceData lastDmgSource;
    uint32_t weaponsThatHit = 0;  // a bit for each kind
    float lastReceivedDamage = 0;

    bool IsHeld() const { return isStunned || isFrozen; }
    bool HasStatusEffect() const { return IsHeld() || isShocked || poison.IsActive() || burn.IsActive(); }
};
