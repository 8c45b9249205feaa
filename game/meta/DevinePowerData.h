#pragma once
#include "game/core/Enums.h"

/// What the player has of one divine power.
struct DevinePowerData {
    DevinePowerType type = DevinePowerType::DamageBoost;
    int level = 0;
    int currentPoint = 0;
    int freePoints = 0;
    int activeDurationLeft = 0;  // seconds
    int baseStatsValue = 0;
    int incrementStatsValue = 0;

    bool operator==(const DevinePowerData&) const = default;
};
