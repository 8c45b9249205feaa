#include "game/shop/ItemDatabase.h"

#include <algorithm>

#include "game/build/ItemLists.h"
#include "game/shop/ShopConfig.h"

namespace {
ItemEntry Entry(std::string_view name, const BasePrices& prices) {
    ItemEntry entry{.Id = std::string(name), .DisplayName = std::string(name)};
    entry.BasePriceMaterialByTier = prices.material;
    entry.BasePriceDiamondByTier = prices.diamond;
    return entry;
}

template <class List>
void AddItems(std::vector<ItemEntry>& items, int tier, const BasePrices& prices) {
    for (const std::string_view name : NamesOf<List>) items.emplace_back(Entry(name, prices)).Tier = tier;
}

std::vector<const ItemEntry*> Select(const std::vector<ItemEntry>& items, bool areWeapons) {
    std::vector<const ItemEntry*> selected;
    for (const ItemEntry& entry : items) {
        if (entry.IsWeapon == areWeapons) selected.push_back(&entry);
    }
    return selected;
}

template <class Condition>
const ItemEntry* Find(const std::vector<ItemEntry>& items, Condition condition) {
    const auto found = std::ranges::find_if(items, condition);
    return found == items.end() ? nullptr : &*found;
}
}  // namespace

ItemDatabase ItemDatabase::Make(const ShopConfig& prices) {
    ItemDatabase database;
    for (const ProjectileType weapon : MembersOf<ProjectileType>) {
        if (weapon == ProjectileType::None) continue;
        database.Items.emplace_back(Entry(NameOf(weapon), prices.weaponPrices)).IsWeapon = true;
    }
    AddItems<ItemList_Tier1>(database.Items, 0, prices.itemPrices);
    AddItems<ItemList_Tier2>(database.Items, 1, prices.itemPrices);
    AddItems<ItemList_Tier3>(database.Items, 2, prices.itemPrices);
    AddItems<ItemList_Tier4>(database.Items, 3, prices.itemPrices);
    return database;
}

const ItemEntry* ItemDatabase::FindById(std::string_view id) const {
    if (id.empty()) return nullptr;
    return Find(Items, [&](const ItemEntry& entry) { return IsSameText(entry.Id, id); });
}

const ItemEntry* ItemDatabase::FindWeapon(ProjectileType weapon) const {
    return Find(Items, [&](const ItemEntry& entry) { return entry.IsWeapon && WeaponOf(entry) == weapon; });
}

const ItemEntry* ItemDatabase::FindItem(int tier, std::string_view name) const {
    return Find(Items, [&](const ItemEntry& entry) {
        return !entry.IsWeapon && entry.Tier == tier && IsSameText(entry.DisplayName, name);
    });
}

std::vector<const ItemEntry*> ItemDatabase::GetWeapons() const {
    return Select(Items, true);
}

std::vector<const ItemEntry*> ItemDatabase::GetItems() const {
    return Select(Items, false);
}

ProjectileType WeaponOf(const ItemEntry& entry) {
    if (!entry.IsWeapon) return ProjectileType::None;
    const ProjectileType named = MemberNamed<ProjectileType>(entry.DisplayName).value_or(ProjectileType::None);
    return named != ProjectileType::None ? named : MemberNamed<ProjectileType>(entry.Id).value_or(named);
}
