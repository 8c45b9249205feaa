#pragma once
#include "game/weapons/bullets/IBulletModifier.h"

/// What a hit of the hero's deals: his weapon's numbers, his stats, and luck.
struct DamageRoll {
    float damage = 0;
    float knockBack = 0;
    bool isCritical = false;

    /// `baseFactor` scales the weapon's own damage. A critical hit may explode.
    static DamageRoll Of(const BulletHit& hit, float baseFactor = 1);

    /// Through the bullet, whose hit deals damage only once; a blade strikes directly.
    void Deal(const BulletHit& hit, ITakeDamage& victim) const;
    DamageRoll operator*(float factor) const { return {damage * factor, knockBack * factor, isCritical}; }
};
