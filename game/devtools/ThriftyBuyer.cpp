#include "game/devtools/ThriftyBuyer.h"

#include <algorithm>
#include <limits>

#include "game/shop/ItemDatabase.h"
#include "game/shop/Purchase.h"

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
