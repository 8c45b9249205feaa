#include <gtest/gtest.h>

#include "engine/core/Random.h"
#include "game/build/ItemManager.h"
#include "game/build/SkillList.h"
#include "game/save/PlayerProgressionManager.h"
#include "game/save/ProgressionController.h"
#include "game/save/SaveDataValidator.h"
#include "game/save/SaveText.h"
#include "tests/LogWatch.h"
#include "tests/TestFolder.h"
#include "tests/save/Launch.h"
#include "tests/save/RichSave.h"

using Slots = std::vector<ProjectileType>;

TEST(SaveRepair, ARepairedSaveStaysAsItIs) {
    SaveGameClass save = RichSave();
    SaveDataValidator::Validate(save);
    const std::string once = WriteSave(save);
    SaveDataValidator::Validate(save);
    EXPECT_EQ(WriteSave(save), once);
    EXPECT_TRUE(save.LastRun.savedShopData.isInShop);
}

TEST(SaveRepair, WhatIsMissingIsAdded) {
    SaveGameClass save;
    SaveDataValidator::Validate(save);
    EXPECT_TRUE(save.FindGun(ProjectileType::Fist));
    EXPECT_TRUE(save.FindAchievement("PlayerLevel_10_Skills"));
    EXPECT_TRUE(save.killsByWeapon.Contains(ProjectileType::Fist));
    for (const char* name : {"Pistol", "DrBoostItem", "GuardianVexyUpgradedItem"}) {
        EXPECT_TRUE(std::ranges::count(save.itemShowData, name, &ItemShowData::itemName)) << name;
    }
    EXPECT_EQ(save.leftDailyFreeGem, 3);
    EXPECT_EQ(save.lastLoginDate.size(), 10u);

    SaveGameClass offersLost = RichSave();
    offersLost.availableGamePlayGuns.clear();
    SaveDataValidator::Validate(offersLost);
    EXPECT_TRUE(*offersLost.availableGamePlayGuns.Find(ProjectileType::Sword)) << "unlocked, so it is offered again";
}

TEST(SaveRepair, WhatTheCountersDontJustifyIsTakenBack) {
    SaveGameClass save = RichSave();
    save.progression_Run_Counter = 0;
    save.progression_DamageDeal = 8'000'000;
    SaveDataValidator::Validate(save);
    EXPECT_FALSE(save.IsAchievementUnlocked("SessionPlayed_1"));
    EXPECT_FALSE(save.FindSkill(SkillList::DraculaHeir)->unlocked);
    EXPECT_TRUE(save.IsAchievementUnlocked("Deal7_5MDamage"));
    EXPECT_EQ(save.FindAchievement("Deal7_5MDamage")->currentValue, 8'000'000);
    EXPECT_TRUE(*save.availableGamePlayGuns.Find(ProjectileType::Bow));

    save.progression_DamageDeal = 7'000'000;
    save.playerLevel = 2;
    SaveDataValidator::Validate(save);
    EXPECT_FALSE(save.IsAchievementUnlocked("Deal7_5MDamage"));
    EXPECT_FALSE(save.IsGunUnlocked(ProjectileType::Bow));
    EXPECT_FALSE(*save.availableGamePlayGuns.Find(ProjectileType::Bow));
    EXPECT_TRUE(save.FindSkill(SkillList::EvilEye)->unlocked);
    EXPECT_FALSE(save.FindSkill(SkillList::Defense)->unlocked);
}

TEST(SaveRepair, ANoticeThatWaitsStillComes) {
    SaveGameClass save;
    save.Initialize();
    save.playerLevel = 2;
    save.CheckAllAchievements();
    SaveDataValidator::Validate(save);
    EXPECT_FALSE(save.FindSkill(SkillList::EvilEye)->hasShowed);
    EXPECT_FALSE(save.FindAchievement("PlayerLevel2_EvilEye")->hasShown);
}

TEST(SaveRepair, HandsHaveTwoSlots) {
    const struct {
        Slots stored, repaired;
    } cases[] = {
        {{ProjectileType::ShotGun, ProjectileType(99), ProjectileType::Rocket},
         {ProjectileType::ShotGun, ProjectileType::None}},
        {{ProjectileType::Axe}, {ProjectileType::None, ProjectileType::None}},
        {{}, {ProjectileType::None, ProjectileType::None}},
    };
    for (const auto& [stored, repaired] : cases) {
        SaveGameClass save = RichSave();
        save.leftHand_EquippedGuns = save.LastRun.rightHand_EquippedGuns = stored;
        save.leftHand_Tiers = {2, 1, 3};
        save.LastRun.leftHand_Tiers = {-1, 9};
        SaveDataValidator::Validate(save);
        EXPECT_EQ(save.leftHand_EquippedGuns, repaired);
        EXPECT_EQ(save.LastRun.rightHand_EquippedGuns, repaired);
        EXPECT_EQ(save.leftHand_Tiers, (std::vector<int>{2, 1}));
        EXPECT_EQ(save.LastRun.leftHand_Tiers, (std::vector<int>{0, 3}));
    }
}

TEST(SaveRepair, AShopWithABrokenCardIsRolledAnew) {
    const struct {
        std::string whole, broken;
    } cases[] = {
        {R"("SlotIndex":4)", R"("SlotIndex":7)"},
        {R"("WeaponToEvolve":14)", R"("WeaponToEvolve":99)"},
        {R"("Id":"berry","DisplayName":"BerryItem")", R"("Id":"","DisplayName":"")"},
    };
    for (const auto& [whole, broken] : cases) {
        std::string text = WriteSave(RichSave());
        text.replace(text.rfind(whole), whole.size(), broken);
        SaveGameClass save = ReadSave(text).save;
        SaveDataValidator::Validate(save);
        EXPECT_FALSE(save.LastRun.savedShopData.isInShop) << broken;
        EXPECT_TRUE(save.LastRun.savedShopData.offers.empty()) << broken;
    }
}

namespace {
/// Damages a save as a disk, a cut or a curious player would.
std::string Damage(std::string text, Random& chance) {
    const char* const edits[] = {"-1", "99", "1e300", "2147483647", "-3.5", "null", "true", "[]", "{}", "\"x\"", ""};
    const int kind = chance.Index(3);
    if (kind == 0) return text.substr(0, size_t(chance.Index(int(text.size()))));
    for (int count = chance.Whole(1, 20); count > 0; count--) {
        const size_t at = size_t(chance.Index(int(text.size())));
        if (kind == 1) {
            text[at] = char(chance.Whole(0, 255));
            continue;
        }
        const size_t value = text.find(':', at) + 1, end = text.find_first_of(",}]", value);
        if (value != 0 && end != std::string::npos)
            text.replace(value, end - value, edits[chance.Index(std::size(edits))]);
    }
    return text;
}

/// Everything that uses what was loaded.
void Play(Launch& launch) {
    ProgressionController& progression = *ProgressionController::Instance();
    PlayerProgressionManager& level = *PlayerProgressionManager::Instance();
    progression.AddEnemyKillByWeapon(ProjectileType::Axe);
    progression.AddWaveCompleted();
    progression.AddItemBought();
    level.ResetProgressionSnapshot();
    level.CalculateAndConvertEXPToPlayerLevel();
    launch.world.Simulate(0.1f);
}
}  // namespace

TEST(SaveRepair, ThousandsOfDamagedSavesStartTheGameAndNoneIsLost) {
    TestFolder folder;
    const std::string whole = WriteSave(RichSave()), path = SaveAndLoad::FilePath();
    Random chance(11);
    Log::SetLowestPrinted(Log::Level(int(Log::Level::Error) + 1));
    int broken = 0;
    for (int i = 0; i < 2000; i++) {
        const std::string damaged = Damage(whole, chance);
        Files::Write(path, damaged);
        const bool isWhole = ReadSave(damaged).IsWhole();
        if (i % 2) std::filesystem::remove(path + ".good");  // then the damaged one goes on
        {
            Launch launch;
            ASSERT_TRUE(launch.save.isInitialized);
            for (const int tier : launch.save.leftHand_Tiers) ASSERT_EQ(tier, std::clamp(tier, 0, 3));
            for (const ProjectileType weapon : launch.save.LastRun.leftHand_EquippedGuns) ASSERT_TRUE(IsMember(weapon));
            Play(launch);
        }
        ASSERT_TRUE(ReadSave(Files::Read(path).value_or("")).IsWhole());
        if (!isWhole) {
            broken++;
            ASSERT_EQ(Files::Read(path + ".bad"), damaged);
            std::filesystem::remove(path + ".bad");
        }
    }
    Log::SetLowestPrinted(Log::Level::Info);
    EXPECT_GT(broken, 1000);
    EXPECT_LT(broken, 2000);
}
