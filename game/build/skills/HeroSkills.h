#pragma once
#include "game/build/Skill.h"

// Skills that change more than numbers, but are told in a few lines each.

/// Heals at once, at every level.
class HPRestoreSkill : public Skill {
    void ApplyEffect() override;
};

/// Materials at once; it fills empty cards, and can be taken again and again.
class Jackpot : public Skill {
    void ApplyEffect() override;
};

/// Its luck is always that of its newest level.
class Dice : public Skill {
    float currentAddedLuck = 0;

    void ApplyEffect() override;
    void RemoveAllEffects() override;
    void SetLuck(float luck);
};

/// Another life with the last level.
class Vitality : public Skill {
    void ApplyEffect() override;
    void RemoveAllEffects() override;
};

/// Enemies near the hero catch fire, and he leaves a burning trail.
class Boost : public Skill {
    void ApplyEffect() override;
    void RemoveAllEffects() override;
};

/// Enemies near the hero are stunned; in the end hits fall back on those who deal them.
class Defense : public Skill {
    void ApplyEffect() override;
    void RemoveAllEffects() override;
};

/// Grows the hero, and the view with him.
class GiantsStrength : public Skill {
    void ApplyEffect() override;
    void RemoveAllEffects() override;
};

// --- What kills bring ---

/// Every so many kills a ring of bullets leaves the hero.
class Gunslinger : public Skill {
    int killCounter = 0, killCap = 0;

    void ApplyEffect() override;
    void RemoveAllEffects() override;
    void CountKill();
};

/// Critical hits explode.
class LuckyShot : public Skill {
    void ApplyEffect() override;
    void RemoveAllEffects() override;
};

/// Whoever is nearly dead dies of the next hit.
class PowerShot : public Skill {
    void ApplyEffect() override;
};
