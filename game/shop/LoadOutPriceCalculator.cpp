#include "game/shop/LoadOutPriceCalculator.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr float Refund = 0.25f;

int BaseOf(const ItemEntry& entry, int tier, CurrencyType currency) {
    const bool isMaterial = currency == CurrencyType::Material;
    const auto& prices = isMaterial ? entry.BasePriceMaterialByTier : entry.BasePriceDiamondByTier;
    return prices[size_t(std::clamp(tier, 0, 3))];
}
}  // namespace

/// Prices are the same on every machine: this file is compiled so that no two steps are fused into one.
int LoadOutPriceCalculator::CalculateFinalPriceFromBase(int basePrice, int wave, float shopPricePercent) {
    const float growth = float(basePrice) * 0.1f * float(wave);
    return int(std::ceil((growth + float(basePrice + wave)) * shopPricePercent));
}

int LoadOutPriceCalculator::GetPriceForWave(const ItemEntry& entry, int wave, int tier, CurrencyType currency,
                                            float multiplier) {
    const int base = BaseOf(entry, tier, currency);
    return CalculateFinalPriceFromBase(std::max(base, 1), std::max(wave, 1), multiplier);
}

int LoadOutPriceCalculator::GetBarePrice(const ItemEntry& entry, int wave, int tier, CurrencyType currency,
                                         float multiplier) {
    return CalculateFinalPriceFromBase(BaseOf(entry, tier, currency), wave, multiplier);
}

int LoadOutPriceCalculator::GetRecyclingBackAmount(int finalPrice) {
    return int(std::floor(float(finalPrice) * Refund));
}

int LoadOutPriceCalculator::GetRecyclingBackAmountOfWeapon(int finalPrice) {
    return int(std::nearbyint(float(finalPrice) * Refund));
}
