#include "game/run/Armory.h"

#include "game/save/SaveAndLoad.h"

void Armory::EquipForWave(int wave) {
    auto* saved = SaveAndLoad::Instance();
    if (!saved) return;
    SaveGameClass& save = saved->gunSaveClass;
    const auto passed = [wave](auto... waves) { return ((wave >= waves) + ...); };
    const int count = 1 + passed(3, 5, 7), tier = passed(9, 11, 13);
    const ProjectileType first = save.leftHand_EquippedGuns[0];
    const ProjectileType gun = first == ProjectileType::None ? ProjectileType::Pistol : first;
    const auto gunIf = [&](bool has) { return has ? gun : ProjectileType::None; };
    save.leftHand_EquippedGuns = {gun, gunIf(count > 2)};
    save.rightHand_EquippedGuns = {gunIf(count > 1), gunIf(count > 3)};
    save.leftHand_Tiers = save.rightHand_Tiers = {tier, tier};
}
