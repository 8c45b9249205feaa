#pragma once
#include "game/build/ItemLists.h"
#include "game/build/SkillList.h"
#include "game/save/SaveGameClass.h"

/// The save of someone who has played for months and was stopped in the middle of a run, with the shop open.
inline SaveGameClass RichSave() {
    SaveGameClass save;
    save.Initialize();
    save.playerLevel = 42;
    save.currentPlayerEXP = 22575.5f;
    save.currentChapter_NoLoop = 57;
    save.currentChapter = 7;
    save.currentDiamond = 1234;
    save.currentGold = 98765;
    save.currentMaterial = 0.1f;
    save.progression_Run_Counter = 310;
    save.progression_DamageDeal = 16'000'000;
    save.progression_MonsterKilled = 300'000;
    save.progression_WaveCompleted = 900;
    save.progression_ItemOrWeaponBought = 2500;
    save.progression_LoginDayCompleted = 7;
    save.CheckAllAchievements();
    for (int i = 0; i < 60; i++) {
        const std::string number = std::to_string(i);
        save.boughtUpgrades.push_back("node_" + number);
        save.chapterTrackingData["chapter " + number] = {"chapter " + number, 1 + i % 5};
        save.itemProgressionData.push_back({"item \"" + number + "\" \xC3\xA9", true, true, true});
    }
    for (auto& [weapon, kills] : save.killsByWeapon) kills = 20'000 + int(weapon);
    save.leftHand_EquippedGuns = {ProjectileType::ShotGun, ProjectileType::Bow};
    save.leftHand_Tiers = {3, 1};
    save.leftHand_Evolved = {true, false};

    LastRunProgressionData& run = save.LastRun;
    save.isLastGameFinished = false;
    run.SetWave(14);
    run.SetHP(37.25f);
    run.SetLeftWeapon(0, ProjectileType::ShotGun, 3);
    for (const SkillList skill : MembersOf<SkillList>) run.UpgradeSkill(skill, 1 + int(skill) % 5);
    for (const ItemList_Tier1 item : MembersOf<ItemList_Tier1>) run.itemInventory.push_back({item, 0, 2});
    for (const ItemList_Tier4 item : MembersOf<ItemList_Tier4>) run.itemInventory.push_back({item, 3, 1});
    run.savedShopData.isInShop = true;
    run.savedShopData.lockedSlotIndices = {2};
    for (int slot = 0; slot < 5; slot++) {
        ShopOffer offer{.SlotIndex = slot, .SelectedTier = 2, .FinalPriceMaterial = 40};
        if (slot == 1) {
            offer.IsEvolutionOffer = true;
            offer.WeaponToEvolve = ProjectileType::ShotGun;
        } else {
            offer.Chosen =
                ItemEntry{.Id = "berry", .DisplayName = "BerryItem", .BasePriceMaterialByTier = {8, 12, 20, 45}};
        }
        run.savedShopData.offers.push_back(offer);
    }
    return save;
}
