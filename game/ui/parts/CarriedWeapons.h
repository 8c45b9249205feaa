#pragma once
#include <string>
#include <vector>

/// What the hero holds, as a player sees it.
struct CarriedWeapon {
    std::string name, model;
    int tier = 0;
};

/// Those of the left hand first.
std::vector<CarriedWeapon> CarriedWeapons();
