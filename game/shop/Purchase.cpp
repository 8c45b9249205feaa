#include "game/shop/Purchase.h"

#include <algorithm>

#include "game/build/ItemManager.h"
#include "game/save/ProgressionController.h"

CardPrice CardPrice::Of(const ShopOffer& offer) {
    return {offer.IsPremium ? offer.FinalPriceDiamond : offer.FinalPriceMaterial, offer.IsPremium};
}

bool CardPrice::IsAffordable(const SaveGameClass& save) const {
    return (isInDiamonds ? float(save.currentDiamond) : save.currentMaterial) >= float(amount);
}

void CardPrice::Pay(SaveGameClass& save) const {
    if (!isInDiamonds) {
        save.currentMaterial = std::max(save.currentMaterial - float(amount), 0.0f);
        return;
    }
    save.currentDiamond = std::max(save.currentDiamond - amount, 0);
    if (auto* progress = ProgressionController::Instance()) progress->AddGemSpent(amount);
}

BoughtWeapon Purchase::BuyWeapon(SaveGameClass& save, const HeldWeapon& weapon, const CardPrice& price) {
    if (weapon.type == ProjectileType::None || !price.IsAffordable(save)) return {};
    Hands hands(save);
    BoughtWeapon bought{true};
    if (!hands.Add(weapon)) {
        if (!hands.CanMergeWith(weapon)) return {};
        bought.mergedTier = hands.MergeIn(weapon);
    }
    price.Pay(save);
    if (auto* progress = ProgressionController::Instance()) progress->AddItemBought();
    return bought;
}

bool Purchase::BuyItem(SaveGameClass& save, const ItemEntry& item, const CardPrice& price) {
    if (!price.IsAffordable(save) || !CanCarryMore(item)) return false;
    price.Pay(save);
    ItemManager::Instance()->AddItemFromShop(item.Tier, item.DisplayName);
    return true;
}

bool Purchase::CanCarryMore(const ItemEntry& item) {
    auto& items = *ItemManager::Instance();
    const int limit = items.GetItemCarryLimit(item.Tier, item.DisplayName);
    return limit <= 0 || items.GetCurrentItemQuantity(item.Tier, item.DisplayName) < limit;
}
