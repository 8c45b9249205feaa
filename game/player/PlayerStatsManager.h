#pragma once
#include <array>

#include "game/core/Enums.h"
#include "game/core/Singleton.h"

/// The hero's numbers for one run. So far they only stand where they are put.
class PlayerStatsManager : public Singleton<PlayerStatsManager> {
public:
    float initialMoveSpeed = 10;  // as the run began, before anything raised it

    PlayerStatsManager() { ModifySpecificStat(StatType::MoveSpeed, initialMoveSpeed); }

    /// The one way to read a stat.
    float GetStat(StatType type) const { return stats[size_t(type)]; }
    void ModifySpecificStat(StatType type, float targetValue) { stats[size_t(type)] = targetValue; }

private:
    std::array<float, CountOf<StatType>> stats{};
};
