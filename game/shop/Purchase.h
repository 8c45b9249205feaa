#pragma once
#include "game/save/Purse.h"
#include "game/shop/ShopOffer.h"
#include "game/weapons/Hands.h"

/// What is asked for a card.
Price PriceOf(const ShopOffer& offer);

/// What came of buying a weapon.
struct BoughtWeapon {
    bool isHis = false;
    std::optional<int> mergedTier;  // if it found no place of its own

    explicit operator bool() const { return isHis; }
};

/// Each looks once more whether it can still be done. If not, it takes nothing, gives nothing, and says so.
namespace Purchase {
/// Into a free place; into full hands only what merges there.
BoughtWeapon BuyWeapon(const HeldWeapon& weapon, const Price& price);
bool BuyItem(const ItemEntry& item, const Price& price);
bool CanCarryMore(const ItemEntry& item);
}  // namespace Purchase
