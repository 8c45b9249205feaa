// What is bought for good between two runs.
#include <gtest/gtest.h>

#include <cmath>

#include "engine/World.h"
#include "game/meta/power/UpgradeTreeManager.h"
#include "game/player/PlayerStatsManager.h"
#include "game/ui/run/RewardMonitorOnRun.h"
#include "tests/BareRun.h"
#include "tests/TestFolder.h"

namespace {
const UpgradeTree& SmallTree() {
    static const UpgradeTree tree{
        {{.tierLevel = 1,
          .nodes = {{.id = "first", .category = StatType::Damage, .value = 5, .cost = 100},
                    {.id = "second", .category = StatType::MaxHP, .value = 4, .cost = 100, .requiredNodeId = "first"},
                    {.id = "perk",
                     .value = 20,
                     .specialPower = SpecialPowerType::Monster_DropMoreCoin,
                     .cost = 10,
                     .currencyType = CurrencyType::Diamond,
                     .requiredNodeId = "first",
                     .requireNodeId_2 = "first"}}},
         {.tierLevel = 5,
          .nodes = {{.id = "third", .cost = 100, .requiredPlayerLevel = 5, .requiredNodeId = "second"}}}}};
    return tree;
}

class PowerUps : public testing::Test {
protected:
    TestFolder folder;
    World world;
    SaveGameClass& save = BuildBareRun();
    UpgradeTreeManager& power = *UpgradeTreeManager::Instance();

    PowerUps() {
        PlayOnly();
        power.tree = &SmallTree();
    }

    const UpgradeData& Node(std::string_view id) const {
        const auto& nodes = power.FindTierByNode(id)->nodes;
        return *std::ranges::find(nodes, id, &UpgradeData::id);
    }
    void BeginRun() {
        ChapterController::Instance()->StartRun(1);
        world.Simulate(1);
    }
    /// What the hero has more of than without anything.
    float More(StatType stat) {
        save.boughtUpgrades.swap(bought);
        BeginRun();
        const float before = PlayerStatsManager::Instance()->GetStat(stat);
        save.boughtUpgrades.swap(bought);
        BeginRun();
        return PlayerStatsManager::Instance()->GetStat(stat) - before;
    }

private:
    std::vector<std::string> bought;
};
}  // namespace

TEST_F(PowerUps, WhatCanBeBoughtAndWhyNot) {
    const struct {
        const char *why, *id;
        std::vector<std::string> bought;
        int level, coins, gems;
        bool canBuy;
    } cases[] = {
        {"the first needs nothing but money", "first", {}, 1, 100, 0, true},
        {"one coin is missing", "first", {}, 1, 99, 1000, false},
        {"nobody buys twice", "first", {"first"}, 1, 100, 0, false},
        {"something comes before it", "second", {}, 1, 100, 0, false},
        {"which is bought", "second", {"first"}, 1, 100, 0, true},
        {"a perk costs gems", "perk", {"first"}, 1, 1000, 9, false},
        {"and is there beside the line", "perk", {"first"}, 1, 0, 10, true},
        {"the tier needs a level", "third", {"first", "second"}, 4, 100, 0, false},
        {"that he has reached", "third", {"first", "second"}, 5, 100, 0, true},
    };
    for (const auto& [why, id, bought, level, coins, gems, canBuy] : cases) {
        save.boughtUpgrades = bought;
        save.playerLevel = level;
        save.currentGold = coins;
        save.currentDiamond = gems;
        EXPECT_EQ(power.CanPurchase(Node(id)), canBuy) << why;
        EXPECT_EQ(power.Purchase(Node(id)), canBuy) << why;
        EXPECT_EQ(save.currentGold + save.currentDiamond, coins + gems - (canBuy ? int(Node(id).cost) : 0)) << why;
        EXPECT_FALSE(power.Purchase(Node(id))) << "twice: " << why;
    }
}

TEST_F(PowerUps, AreThereOnceInEachLaterRun) {
    save.boughtUpgrades = {"first", "second"};
    for (int run = 0; run < 3; run++) {
        EXPECT_NEAR(More(StatType::Damage), 0.05f, 0.0001f) << "run " << run;
        EXPECT_NEAR(More(StatType::MaxHP), 4, 0.0001f) << "run " << run;
    }
}

TEST_F(PowerUps, MoreCoinsCountForAllThatARunHasBrought) {
    const auto reward = [&](std::vector<std::string> bought) {
        save.boughtUpgrades = std::move(bought);
        BeginRun();
        auto& rewards = *RewardMonitorOnRun::Instance();
        static_cast<RunTally&>(rewards) = {};
        rewards.totalGoldGainThisRun = 80;
        rewards.CalculateReward_EndCard(false);
        return rewards.goldEndRunBonus;
    };
    const float usual = reward({});
    EXPECT_EQ(reward({"perk"}), usual + std::floor((usual + 80) * 0.2f));
}

TEST(PowerUpTable, EachNodeDoesSomethingAndHasAWayToIt) {
    for (const UpgradeTier& tier : UpgradeTree::Shipped().tiers) {
        for (const UpgradeData& node : tier.nodes) {
            EXPECT_NE(node.specialPower, SpecialPowerType::JUSTSPECIALSTATBONUS) << node.id;
            EXPECT_NE(node.category, StatType::HPRestore) << node.id;
            EXPECT_NE(node.category, StatType::ShieldRegen) << node.id;
            EXPECT_LE(node.category, StatType::MoveSpeed) << node.id;
            EXPECT_EQ(node.requiredPlayerLevel, tier.tierLevel)
                << node.id << ": its curtain and its price would differ";
        }
    }
}
