#include "game/devtools/ThriftyBuyer.h"

#include <algorithm>
#include <limits>

#include "game/save/SaveAndLoad.h"
#include "game/shop/LoadOutShopGenerator.h"
#include "game/shop/Purchase.h"
#include "game/weapons/GameManager.h"

namespace {
constexpr int NotWanted = std::numeric_limits<int>::max();

/// The lower, the sooner he takes it.
int Order(const ShopOffer& offer, SaveGameClass& save) {
    constexpr int Later = 100000;
    const CardPrice price = CardPrice::Of(offer);
    if (offer.IsEvolutionOffer) return 0;
    if (!offer.Chosen || price.isInDiamonds || !price.IsAffordable(save)) return NotWanted;
    if (!offer.IsWeapon) return Purchase::CanCarryMore(*offer.Chosen) ? 2 * Later + price.amount : NotWanted;
    const Hands hands(save);
    if (hands.CanMergeWith({WeaponOf(*offer.Chosen), offer.SelectedTier})) return price.amount;
    return hands.IsFull() ? NotWanted : Later + price.amount;
}
}  // namespace

const ShopOffer* ThriftyBuyer::Choose(std::span<const ShopOffer> offers, std::span<const int> boughtSlots,
                                      SaveGameClass& save) {
    const ShopOffer* best = nullptr;
    int order = NotWanted;
    for (const ShopOffer& offer : offers) {
        if (std::ranges::count(boughtSlots, offer.SlotIndex)) continue;
        const int wish = Order(offer, save);
        if (wish >= order) continue;
        order = wish;
        best = &offer;
    }
    return best;
}

void ThriftyBuyer::Take(const ShopOffer& offer, SaveGameClass& save) {
    if (!offer.Chosen) return;
    const CardPrice price = CardPrice::Of(offer);
    if (!offer.IsWeapon) {
        Purchase::BuyItem(save, *offer.Chosen, price);
        return;
    }
    Purchase::BuyWeapon(save, {WeaponOf(*offer.Chosen), offer.SelectedTier}, price);
    Hands hands(save);
    while (const auto pair = hands.FirstPair()) hands.Merge(*pair);
}

void ThriftyBuyer::CatchUp(int wave) {
    SaveGameClass& save = SaveAndLoad::Instance()->gunSaveClass;
    for (int past = 1; past < wave; past++) {
        save.currentMaterial += float(IncomeOf(past));
        const auto offers = LoadOutShopGenerator::Instance()->GenerateOffers(past);
        std::vector<int> gone;
        while (const ShopOffer* wish = Choose(offers, gone, save)) {
            gone.push_back(wish->SlotIndex);
            Take(*wish, save);
        }
    }
    GameManager::Instance()->SetUpActiveGuns();
}
