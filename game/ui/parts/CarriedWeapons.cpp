#include "game/ui/parts/CarriedWeapons.h"

#include "game/save/SaveGameClass.h"
#include "game/weapons/GameDataContainer.h"

std::vector<CarriedWeapon> CarriedWeapons() {
    std::vector<CarriedWeapon> carried;
    const auto* data = GameDataContainer::Instance();
    if (!data) return carried;
    const auto add = [&](const auto& guns, const std::vector<int>& tiers) {
        for (size_t slot = 0; slot < guns.size(); slot++) {
            const WeaponInfoContainer* info = data->GetWeaponData(guns[slot]);
            const int tier = slot < tiers.size() ? tiers[slot] : 0;
            if (info) carried.push_back({info->WeaponName, info->weaponSprite, tier, guns[slot]});
        }
    };
    const SaveGameClass& save = Saved();
    add(save.leftHand_EquippedGuns, save.leftHand_Tiers);
    add(save.rightHand_EquippedGuns, save.rightHand_Tiers);
    return carried;
}
