#pragma once
#include "engine/core/Math.h"
#include "game/core/Enums.h"

/// Where a hit comes from. It travels with the damage, and its victim remembers the last one.
struct DamageSourceData {
    ProjectileType weaponType = ProjectileType::Pistol;
    float damage = 0;
    Vec3 attackDir{0};
    bool isBlasterGoldRush = false;  // may turn an enemy golden
    float knockupForce = 0;
};
