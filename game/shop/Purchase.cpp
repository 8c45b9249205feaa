#include "game/shop/Purchase.h"

#include "game/build/ItemManager.h"
#include "game/save/ProgressionController.h"
#include "game/save/Purse.h"
#include "game/save/SaveGameClass.h"

Price PriceOf(const ShopOffer& offer) {
    if (offer.IsPremium) return {Payment::Gems, offer.FinalPriceDiamond};
    return {Payment::Materials, offer.FinalPriceMaterial};
}

BoughtWeapon Purchase::BuyWeapon(const HeldWeapon& weapon, const Price& price) {
    if (weapon.type == ProjectileType::None || !Purse::CanPay(price)) return {};
    Hands hands(Saved());
    BoughtWeapon bought{true};
    auto* progress = ProgressionController::Instance();
    if (!hands.Add(weapon)) {
        if (!hands.CanMergeWith(weapon)) return {};
        bought.mergedTier = hands.MergeIn(weapon);
        if (progress) progress->AddWeaponMergedCompleted();
    }
    Purse::Pay(price);
    if (progress) progress->AddItemBought();
    return bought;
}

bool Purchase::BuyItem(const ItemEntry& item, const Price& price) {
    if (!CanCarryMore(item) || !Purse::Pay(price)) return false;
    ItemManager::Instance()->AddItemFromShop(item.Tier, item.DisplayName);
    return true;
}

bool Purchase::CanCarryMore(const ItemEntry& item) {
    auto& items = *ItemManager::Instance();
    const int limit = items.GetItemCarryLimit(item.Tier, item.DisplayName);
    return limit <= 0 || items.GetCurrentItemQuantity(item.Tier, item.DisplayName) < limit;
}
