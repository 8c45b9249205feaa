#pragma once
#include "game/core/Enums.h"

/// With what the player pays: his money, an advert that he watches, or nothing.
enum class Payment { Materials, Gems, Coins, Film, Nothing };

/// What something costs.
struct Price {
    Payment with = Payment::Nothing;
    int amount = 0;

    bool operator==(const Price&) const = default;
};

/// The one door for the player's money. It tells whoever shows it, and stays between nothing and the largest number;
/// writing the save is left to the caller.
namespace Purse {
void Earn(CurrencyType kind, double amount);
bool CanPay(const Price& price);
/// Counts gems and coins as spent. False, and nothing is taken, if there isn't enough.
bool Pay(const Price& price);
/// Materials are good for one run: this is what it begins with.
void BeginRun(float materials = 0);
/// Gems for coins, which doesn't count as spending them.
bool Exchange(int gems, int coins);
}  // namespace Purse
