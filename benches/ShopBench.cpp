#include "benches/Measure.h"
#include "engine/World.h"
#include "game/devtools/ThriftyBuyer.h"
#include "game/save/Purse.h"
#include "game/weapons/Hands.h"
#include "tests/BareRun.h"

namespace {
constexpr int Runs = 1000, Shops = 14, EarlyShops = 10;

/// What became of many runs that went from shop to shop, with the income that the prices are made for.
struct ShoppingTrips {
    int bought = 0, wasted = 0, strongRuns = 0;

    ShoppingTrips() {
        World world;
        SaveGameClass& save = BuildBareShop();
        for (int run = 0; run < Runs; run++) Play(save);
    }

private:
    void Play(SaveGameClass& save) {
        ItemManager::Instance()->RemoveAllItems();
        Hands hands(save);
        for (int place = 0; place < Hands::Places; place++) hands.Empty(place);
        hands.Add({ProjectileType::Pistol});
        save.currentMaterial = 0;
        bool isStrong = false;
        for (int wave = 1; wave <= Shops; wave++) {
            Purse::Earn(CurrencyType::Material, ThriftyBuyer::IncomeOf(wave));
            Shop(save, wave);
            for (int place = 0; place < Hands::Places && wave <= EarlyShops; place++) {
                isStrong |= hands[place].tier == Hands::HighestTier;
            }
        }
        strongRuns += isStrong;
    }

    /// Grows with everything that he gets and that has an effect; merging changes nothing.
    static int Worth(const Hands& hands) {
        int worth = int(ItemManager::Instance()->activeItem.size());
        for (int place = 0; place < Hands::Places; place++) {
            if (hands[place].type != ProjectileType::None) worth += 1 << hands[place].tier;
        }
        return worth;
    }

    void Shop(SaveGameClass& save, int wave) {
        Hands hands(save);
        const auto offers = LoadOutShopGenerator::Instance()->GenerateOffers(wave);
        std::vector<int> gone;
        while (const ShopOffer* card = ThriftyBuyer::Choose(offers, gone)) {
            gone.push_back(card->SlotIndex);
            if (card->IsEvolutionOffer) continue;  // costs nothing
            const int before = Worth(hands);
            ThriftyBuyer::Take(*card);
            bought++;
            wasted += Worth(hands) <= before;
        }
    }
};

const ShoppingTrips& Trips() {
    static const ShoppingTrips trips;
    return trips;
}
}  // namespace

MEASURE(shop_runs_cards, "bought in a shop") {
    return double(Trips().bought) / (Runs * Shops);
}

MEASURE(shop_runs_strong, "% with a tier-3 weapon by shop wave 10") {
    return 100.0 * Trips().strongRuns / Runs;
}

MEASURE(shop_runs_wasted, "purchases that gave nothing") {
    return Trips().wasted;
}
