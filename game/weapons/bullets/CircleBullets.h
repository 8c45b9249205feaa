#pragma once
#include "engine/core/Math.h"

struct WeaponAttributes;

/// Rings of eight bullets that fly apart: what some weapons, skills and deaths let loose.
namespace CircleBullets {
/// Whose bullets they are.
void SetUpSMG(const WeaponAttributes* weaponData, int tier);
void Spawn(const Vec3& spawnPos, bool isFromPlayer);
/// Large ones from the best of pistols, for the hero's return to life.
void SpawnCircle360Bullet(const Vec3& heroPlace);
}  // namespace CircleBullets
