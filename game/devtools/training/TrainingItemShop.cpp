#include "game/devtools/training/TrainingItemShop.h"

#include "engine/core/Log.h"
#include "game/build/ItemManager.h"
#include "game/core/Toast.h"
#include "game/shop/LoadOutShopGenerator.h"

std::vector<ShopOffer> TrainingItemShop::Goods(int tier) {
    std::vector<ShopOffer> goods;
    for (const ItemEntry* item : LoadOutShopGenerator::Instance()->database.GetItems()) {
        if (item->Tier == tier) goods.push_back({.SelectedTier = tier, .Chosen = *item});
    }
    return goods;
}

void TrainingItemShop::OnBuyItem(const ShopOffer& offer) {
    auto& items = *ItemManager::Instance();
    ItemBase* item = items.GetItemDataFromShop(offer.SelectedTier, offer.Chosen->DisplayName);
    if (!item) return;
    items.AddItem(*item, offer.SelectedTier);
    Log::Info("[Training Room] Đã thêm Item ", item->itemData.displayName, " (Tier hệ thống: ", offer.SelectedTier,
              ")");
    Toast::Say(item->itemData.displayName);
}
