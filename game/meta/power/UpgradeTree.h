#pragma once
#include <string>
#include <vector>

#include "engine/core/Record.h"
#include "game/core/Enums.h"

/// What a perk brings. The last one only looks like a perk.
NAMED_ENUM(SpecialPowerType, NONE, StartWith_OneRandomItem, Monster_DropMoreCoin, StartGameWith_DoubleWeapons,
           One_FreeRoll_PerGame, StartGameWith_TwoRandomItem, JUSTSPECIALSTATBONUS)

/// One power-up: more of a stat in every later run, or a perk.
struct UpgradeData {
    std::string id;  // saves know it by this
    StatType category = StatType::MaxHP;
    float value = 0;  // percent, tenths of a metre or whole points, as the stat is spoken of
    SpecialPowerType specialPower = SpecialPowerType::NONE;
    Within<int, 0, 1000000> cost = 0;
    CurrencyType currencyType = CurrencyType::Gold;
    int requiredPlayerLevel = 0;
    std::string requiredNodeId, requireNodeId_2;  // are bought first
    std::string description;

    bool IsSpecial() const { return specialPower != SpecialPowerType::NONE; }
};

struct UpgradeTier {
    int tierLevel = 1;  // the player's, from which on its nodes can be bought
    std::vector<UpgradeData> nodes;
};

/// All power-ups, in the order in which they are shown.
struct UpgradeTree {
    std::vector<UpgradeTier> tiers;

    /// data/power_ups.csv
    static const UpgradeTree& Shipped();
};
