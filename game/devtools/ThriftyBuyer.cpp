#include "game/devtools/ThriftyBuyer.h"

#include <algorithm>
#include <limits>

#include "game/meta/power/UpgradeTree.h"
#include "game/save/Purse.h"
#include "game/save/SaveGameClass.h"
#include "game/shop/LoadOutShopGenerator.h"
#include "game/shop/Purchase.h"
#include "game/weapons/GameManager.h"

namespace {
constexpr int NotWanted = std::numeric_limits<int>::max();

/// The lower, the sooner he takes it.
int Order(const ShopOffer& offer) {
    constexpr int Later = 100000;
    const Price price = PriceOf(offer);
    if (offer.IsEvolutionOffer) return 0;
    if (!offer.Chosen || price.with == Payment::Gems || !Purse::CanPay(price)) return NotWanted;
    if (!offer.IsWeapon) return Purchase::CanCarryMore(*offer.Chosen) ? 2 * Later + price.amount : NotWanted;
    const Hands hands(Saved());
    if (hands.CanMergeWith({WeaponOf(*offer.Chosen), offer.SelectedTier})) return price.amount;
    return hands.IsFull() ? NotWanted : Later + price.amount;
}
}  // namespace

const ShopOffer* ThriftyBuyer::Choose(std::span<const ShopOffer> offers, std::span<const int> boughtSlots) {
    const ShopOffer* best = nullptr;
    int order = NotWanted;
    for (const ShopOffer& offer : offers) {
        if (std::ranges::count(boughtSlots, offer.SlotIndex)) continue;
        const int wish = Order(offer);
        if (wish >= order) continue;
        order = wish;
        best = &offer;
    }
    return best;
}

void ThriftyBuyer::Take(const ShopOffer& offer) {
    if (!offer.Chosen) return;
    const Price price = PriceOf(offer);
    if (!offer.IsWeapon) {
        Purchase::BuyItem(*offer.Chosen, price);
        return;
    }
    Purchase::BuyWeapon({WeaponOf(*offer.Chosen), offer.SelectedTier}, price);
    Hands hands(Saved());
    while (const auto pair = hands.FirstPair()) hands.Merge(*pair);
}

void ThriftyBuyer::CatchUp(int wave) {
    for (int past = 1; past < wave; past++) {
        Purse::Earn(CurrencyType::Material, IncomeOf(past));
        const auto offers = LoadOutShopGenerator::Instance()->GenerateOffers(past);
        std::vector<int> gone;
        while (const ShopOffer* wish = Choose(offers, gone)) {
            gone.push_back(wish->SlotIndex);
            Take(*wish);
        }
    }
    GameManager::Instance()->SetUpActiveGuns();
}

void ThriftyBuyer::HavePowerUps(int tiers) {
    for (const UpgradeTier& tier : UpgradeTree::Shipped().tiers) {
        if (tiers-- <= 0) return;
        for (const UpgradeData& node : tier.nodes) Saved().boughtUpgrades.push_back(node.id);
    }
}
