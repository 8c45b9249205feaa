#include "game/meta/power/CurrencyManager.h"

Price CurrencyManager::PriceOf(int amount, CurrencyType type) {
    constexpr Payment Payments[] = {Payment::Materials, Payment::Gems, Payment::Coins};
    static_assert(std::size(Payments) == CountOf<CurrencyType>);
    return {Payments[size_t(type)], amount};
}

bool CurrencyManager::CanAfford(int amount, CurrencyType type) {
    return Purse::CanPay(PriceOf(amount, type));
}

bool CurrencyManager::Spend(int amount, CurrencyType type) {
    return Purse::Pay(PriceOf(amount, type));
}
