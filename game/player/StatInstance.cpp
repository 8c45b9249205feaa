#include "game/player/StatInstance.h"

#include <algorithm>

namespace {
/// Some numbers make no sense below 0; the others can be a burden.
float FloorOf(StatType type) {
    switch (type) {
        case StatType::HPRestore:
        case StatType::MaxShield:
        case StatType::PickupRange:
        case StatType::AttackSpeed:
        case StatType::LifeSteal:
        case StatType::AttackRange:
        case StatType::BonusSize:
        case StatType::MaterialPerKillBonus:
            return 0;
        default:
            return -999;
    }
}
}  // namespace

void StatInstance::SetValue(float value) {
    const float floor = FloorOf(definition.statType);
    given = value;
    currentValue = value < floor ? floor : std::min(value, definition.maxLimit);
}
