#include "game/weapons/WeaponAttributes.h"

#include "game/core/KeyedTable.h"

const std::map<ProjectileType, WeaponAttributes>& WeaponAttributes::Shipped() {
    static const auto shipped = [] {
        std::map<ProjectileType, WeaponAttributes> weapons;
        ApplyRows<ProjectileType>(Csv::Load("weapons.csv"), "ProjectileType", [&](ProjectileType type) {
            weapons[type].type = type;
            return &weapons[type];
        });
        return weapons;
    }();
    return shipped;
}
