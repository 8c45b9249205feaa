#pragma once
#include <string>
#include <vector>

#include "engine/core/Record.h"
#include "game/core/Enums.h"

/// What a quest, a phase of them or a day pays.
struct QuestReward {
    Within<int, 0, 1000000> goldReward = 0, gemsReward = 0;
    std::vector<ProjectileType> weaponRewards;

    RECORD(goldReward, gemsReward, weaponRewards)

    /// Pays money so many times over, and each weapon once. It tells home, and saves nothing.
    void Grant(int times = 1) const;
    /// The money, as players read it.
    std::string Written() const;
};
