#pragma once
#include "game/shop/ShopOffer.h"

/// What cards cost, and what the shop gives for things that it takes back.
namespace LoadOutPriceCalculator {
int CalculateFinalPriceFromBase(int basePrice, int wave, float shopPricePercent);
/// In materials or in diamonds; a wave or tier that doesn't exist counts as the nearest one.
int GetPriceForWave(const ItemEntry& entry, int wave, int tier, CurrencyType currency, float multiplier);
/// The same, but what has no price of its own costs next to nothing.
int GetBarePrice(const ItemEntry& entry, int wave, int tier, CurrencyType currency, float multiplier);

int GetRecyclingBackAmount(int finalPrice);          // for a run item: rounded down
int GetRecyclingBackAmountOfWeapon(int finalPrice);  // to the nearest, halves to the even one
}  // namespace LoadOutPriceCalculator
