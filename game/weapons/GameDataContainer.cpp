#include "game/weapons/GameDataContainer.h"

#include "game/core/KeyedTable.h"
#include "game/core/ModelNames.h"

const std::map<ProjectileType, WeaponInfoContainer>& GameDataContainer::ShippedTexts() {
    static const auto texts = [] {
        std::map<ProjectileType, WeaponInfoContainer> weapons;
        ApplyRows<ProjectileType>(Csv::Load("weapon_texts.csv"), "ProjectileType", [&](ProjectileType type) {
            WeaponInfoContainer& info = weapons[type];
            info.name = NameOf(type);
            info.weaponSprite = ModelNames::One("weapon", type);
            return &info;
        });
        return weapons;
    }();
    return texts;
}
