#pragma once
#include "engine/core/NamedEnum.h"

/// The kinds of enemies. Tables and saves name them: new members come last.
NAMED_ENUM(ZombiesNameEnum, Melee_Zombie_Green, Exotic_Zombie_Hunch, Melee_Big_Dirt, Range_Zombie_Acid,
           Exotic_Zombie_Fire, Melee_Zombie_Dog, Exotic_Zombie_Jump, Melee_Zombie_Orange, Melee_Zombie_Overall,
           Exotic_Butcher_Explode, Exotic_Giant_Dash, Range_Zombie_Acid_02, Melee_Giant_Purple, BOSS, ELITE)
