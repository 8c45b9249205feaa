#pragma once
#include "game/core/Singleton.h"
#include "game/meta/power/UpgradeTree.h"

/// The rules of the power-ups: what can be bought, and what it does from the next run on.
class UpgradeTreeManager : public Singleton<UpgradeTreeManager> {
public:
    /// How far the player has come in a tier.
    struct Progress {
        bool isLocked = false;
        int requiredPlayerLevel = 0;  // of what he buys next; 0 if all is bought
    };

    const UpgradeTree* tree = &UpgradeTree::Shipped();
    int NormalNodeBoughtCount = 0, SpecialNodeBoughtCount = 0;

    static bool IsBought(std::string_view id);
    /// What comes before it is bought, but it isn't.
    static bool IsNextAvailableNode(const UpgradeData& node);
    bool CanPurchase(const UpgradeData& node) const;
    /// It works from the next run on.
    bool Purchase(const UpgradeData& node);
    const UpgradeTier* FindTierByNode(std::string_view id) const;
    const Progress& ProgressIn(size_t tier) const { return progress[tier]; }

    /// Adds everything on top of the stats that are there.
    void ReapplyAllUpgrades();
    void CheckForTierUnlock();
    /// Home tells him when something can be bought.
    void CheckUpgradeAvailable();

    void OnCreate() override;
    void OnStart() override;

private:
    std::vector<Progress> progress;  // of each tier

    void ResetAllData();
    void RecalculateAllSpecialPowers();
    template <class Do>
    void ForEachBought(Do act) const;
};
