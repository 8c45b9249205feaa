#pragma once
#include "game/shop/ShopOffer.h"
#include "game/weapons/Hands.h"

/// What is asked for a card, and from which purse it comes.
struct CardPrice {
    int amount = 0;
    bool isInDiamonds = false;

    static CardPrice Of(const ShopOffer& offer);
    bool IsAffordable(const SaveGameClass& save) const;
    void Pay(SaveGameClass& save) const;
    bool operator==(const CardPrice&) const = default;
};

/// What came of buying a weapon.
struct BoughtWeapon {
    bool isHis = false;
    std::optional<int> mergedTier;  // if it found no place of its own

    explicit operator bool() const { return isHis; }
};

/// Each looks once more whether it can still be done. If not, it takes nothing, gives nothing, and says so.
namespace Purchase {
/// Into a free place; into full hands only what merges there.
BoughtWeapon BuyWeapon(SaveGameClass& save, const HeldWeapon& weapon, const CardPrice& price);
bool BuyItem(SaveGameClass& save, const ItemEntry& item, const CardPrice& price);
bool CanCarryMore(const ItemEntry& item);
}  // namespace Purchase
