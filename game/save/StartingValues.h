#pragma once
#include <span>

#include "game/save/SaveGameClass.h"

/// What a new player starts with, and what a save that lacks something is completed from.
namespace StartingValues {
struct Weapon {
    GunUserData gun;
    bool isOffered;  // in the loadout shop
};

std::span<const Weapon> Weapons();
std::vector<SkillData> Skills();
std::span<const DivinePowerData> DivinePowers();
}  // namespace StartingValues
