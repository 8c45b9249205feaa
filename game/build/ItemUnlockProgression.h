#pragma once
#include <vector>

#include "game/build/ItemInventoryData.h"

NAMED_ENUM(ItemUnlockConditionType, ClearChapter, PlayerLevel, BuyItemAndWeapon)

/// What has to happen before a run item can be offered.
struct ItemUnlock {
    ItemKind Item;
    ItemUnlockConditionType ConditionType = ItemUnlockConditionType::ClearChapter;
    int RequiredValue = 0;
};

/// The rules by which run items are unlocked, tier by tier. An item that no rule names is there from the start.
struct ItemUnlockProgression {
    std::vector<ItemUnlock> tier1Unlocks, tier2Unlocks, tier3Unlocks, tier4Unlocks;

    /// Fills each tier that has no rules with the game's own.
    void EnsureDefaultConfigIfEmpty();
    /// All rules, from tier 1 to tier 4.
    std::vector<ItemUnlock> AllUnlocks() const;
    bool HasRuleFor(const ItemKind& item) const;
};
