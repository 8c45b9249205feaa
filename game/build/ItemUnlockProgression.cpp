#include "game/build/ItemUnlockProgression.h"

#include <algorithm>

void ItemUnlockProgression::EnsureDefaultConfigIfEmpty() {
    using enum ItemUnlockConditionType;
    if (tier1Unlocks.empty()) {
        tier1Unlocks = {
            {ItemList_Tier1::BeeSummonerItem, ClearChapter, 1},
            {ItemList_Tier1::KnockBackBoostItem, ClearChapter, 3},
        };
    }
    if (tier2Unlocks.empty()) {
        tier2Unlocks = {
            {ItemList_Tier2::ExplosionCreeplySpawnerItem, ClearChapter, 1},
            {ItemList_Tier2::FrozenCreeplySpawnerItem, ClearChapter, 2},
            {ItemList_Tier2::MaterialBoostItem, ClearChapter, 4},
            {ItemList_Tier2::ExplodeOnDeathItem, ClearChapter, 4},
            {ItemList_Tier2::GuardianVexySummonerItem, PlayerLevel, 7},
            {ItemList_Tier2::AbyssalSummonerItem, PlayerLevel, 8},
            {ItemList_Tier2::InvincibilityTotemItem, PlayerLevel, 8},
        };
    }
    if (tier3Unlocks.empty()) {
        tier3Unlocks = {
            {ItemList_Tier3::MolotovItem, ClearChapter, 2},
            {ItemList_Tier3::ExplosionAmplifierItem, ClearChapter, 4},
            {ItemList_Tier3::DamageAmplifierItem, PlayerLevel, 7},
            {ItemList_Tier3::TurtleArmorItem, BuyItemAndWeapon, 50},
        };
    }
    if (tier4Unlocks.empty()) {
        tier4Unlocks = {
            {ItemList_Tier4::MolotovUpgradedItem, ClearChapter, 3},
            {ItemList_Tier4::GuardianVexyUpgradedItem, BuyItemAndWeapon, 50},
        };
    }
}

std::vector<ItemUnlock> ItemUnlockProgression::AllUnlocks() const {
    std::vector<ItemUnlock> all;
    for (const auto* tier : {&tier1Unlocks, &tier2Unlocks, &tier3Unlocks, &tier4Unlocks}) {
        all.insert(all.end(), tier->begin(), tier->end());
    }
    return all;
}

bool ItemUnlockProgression::HasRuleFor(const ItemKind& item) const {
    return std::ranges::any_of(AllUnlocks(), [&](const ItemUnlock& rule) { return rule.Item == item; });
}
