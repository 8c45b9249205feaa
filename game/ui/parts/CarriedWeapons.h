#pragma once
#include <string>
#include <vector>

#include "game/core/Enums.h"

/// What the hero holds, as a player sees it.
struct CarriedWeapon {
    std::string name, model;
    int tier = 0;
    ProjectileType type{};
};

/// Those of the left hand first.
std::vector<CarriedWeapon> CarriedWeapons();
