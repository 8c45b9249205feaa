#include "tools/stages/SummoningItem.h"

#include "game/build/ItemLists.h"
#include "game/build/ItemManager.h"

std::span<const SummoningItem> SummoningItem::All() {
    static const SummoningItem Items[] = {
        {"Bee", ItemList_Tier1::BeeSummonerItem},
        {"Abyssal", ItemList_Tier2::AbyssalSummonerItem},
        {"ExplosionCreeply", ItemList_Tier2::ExplosionCreeplySpawnerItem},
        {"FrozenCreeply", ItemList_Tier2::FrozenCreeplySpawnerItem},
        {"Molotov", ItemList_Tier3::MolotovItem},
        {"MolotovUpgraded", ItemList_Tier4::MolotovUpgradedItem},
        {"GuardianVexy", ItemList_Tier2::GuardianVexySummonerItem},
        {"GuardianVexyUpgraded", ItemList_Tier4::GuardianVexyUpgradedItem},
        {"InvincibilityTotem", ItemList_Tier2::InvincibilityTotemItem},
    };
    return Items;
}

void SummoningItem::Hold(int copies) const {
    auto& items = *ItemManager::Instance();
    ItemBase& held = *items.Find(item);
    while (items.GetQuantity(held, item.tier) < copies) items.AddItem(held, item.tier);
    while (items.GetQuantity(held, item.tier) > copies) items.RemoveItem(held, item.tier);
}
