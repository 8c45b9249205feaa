#pragma once
#include <vector>

#include "game/player/StatInstance.h"

enum class SkillList : int;

/// With what every hero begins a run: data/stats.csv.
struct StatConfig {
    std::vector<StatDefinition> stats;

    static const StatConfig& Shipped();
};

/// What the chosen hero has on top of it: data/hero_bonus.json.
struct HeroBonusStats {
    ProjectileType exclusiveWeapon = ProjectileType::Pistol;
    SkillList exclusiveSkill{};
    std::vector<StatDefinition> HeroBaseStats;  // each bonus is a base value

    RECORD(exclusiveWeapon, exclusiveSkill, HeroBaseStats)

    static const HeroBonusStats& Shipped();
};
