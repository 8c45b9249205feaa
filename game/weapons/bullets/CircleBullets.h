#pragma once
#include "engine/core/Math.h"

struct WeaponAttributes;

/// A ring of eight bullets that fly apart: what some weapons, skills and deaths let loose.
namespace CircleBullets {
/// Whose bullets they are.
void SetUpSMG(const WeaponAttributes* weaponData, int tier);
void Spawn(const Vec3& spawnPos, bool isFromPlayer);
}  // namespace CircleBullets
