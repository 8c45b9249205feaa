#pragma once
#include "engine/scene/Object.h"
#include "game/build/Skill.h"

// Skills that go on watching the hero and the fight.

/// From the third level on, the hero's bonus health is worth as much shield; with the last one, whoever has been hit by
/// different weapons takes a critical hit.
class Empower : public Skill {
    float appliedBonusMaxShield = 0;
    bool isLevel3Active = false;
    bool isUpdatingShield = false;  // which tells everyone, and so itself

    void ApplyEffect() override;
    void RemoveAllEffects() override;
    void UpdateShield();
    void SetShield(float bonus);
    static void TriggerCriticalDamageWhen4DifferentWeaponHitSameMonster(int weapons);
};

/// From the third level on, materials make the hero faster for a while.
class PickEmUp : public Skill {
public:
    /// What he has just collected.
    void AddMaterialProgress(float amount);

private:
    float accumulatedMaterial = 0;
    int currentStacks = 0;
    bool isSpeedBuffUnlocked = false;
    RoutineHandle speedBuffRoutine;

    void ApplyEffect() override;
    void RemoveAllEffects() override;
    void CountOrb();
    Routine Expire();
    void SetStacks(int stacks);
};

/// Whoever stands still for a while hits harder and faster until he moves.
class StandingStill : public Skill {
    RoutineHandle trackingCoroutine;
    float currentBonusAtkSpeed = 0, currentBonusDamage = 0;  // of the newest level
    float appliedBonusAtkSpeed = 0, appliedBonusDamage = 0;  // while he stands

    void ApplyEffect() override;
    void RemoveAllEffects() override;
    Routine Watch();
    bool IsBuffActive() const { return appliedBonusDamage > 0; }
    void SetBuff(float attackSpeed, float damage);
};

/// Time runs slower around the hero, for everybody but him.
class TheOne : public Skill {
    Ref<Object> field;

    void ApplyEffect() override;
    void RemoveAllEffects() override;
};
