#pragma once
#include <string_view>
#include <vector>

#include "game/shop/ShopOffer.h"

struct ShopConfig;

/// All that the loadout shop can offer: every weapon, then the run items by tier.
struct ItemDatabase {
    std::vector<ItemEntry> Items;

    /// One entry for each weapon and run item of the game.
    static ItemDatabase Make(const ShopConfig& prices);

    // Missing if there is none. Capitals and small letters count as the same.
    const ItemEntry* FindById(std::string_view id) const;
    const ItemEntry* FindWeapon(ProjectileType weapon) const;
    const ItemEntry* FindItem(int tier, std::string_view name) const;

    std::vector<const ItemEntry*> GetWeapons() const;
    std::vector<const ItemEntry*> GetItems() const;
};

/// The weapon of an entry; `None` for a run item.
ProjectileType WeaponOf(const ItemEntry& entry);
