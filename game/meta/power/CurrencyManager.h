#pragma once
#include "game/save/Purse.h"

/// Prices as tables write them: so many of a currency.
namespace CurrencyManager {
Price PriceOf(int amount, CurrencyType type);
bool CanAfford(int amount, CurrencyType type);
/// False, and nothing is taken, if there isn't enough.
bool Spend(int amount, CurrencyType type);
}  // namespace CurrencyManager
