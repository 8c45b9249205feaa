#include "game/services/CurrencyUtils.h"

#include "engine/files/Read.h"

namespace {
struct Rates {
    std::string date, source;
    std::map<std::string, float> usd;  // units per dollar

    RECORD(date, source, usd)
};

/// 0 if nobody knows it.
double PerDollar(const std::string& currency) {
    static const auto rates = Read<Rates>("usd_rates_default.json");
    const auto found = rates.usd.find(currency);
    return found == rates.usd.end() ? 0 : double(found->second);
}
}  // namespace

std::optional<double> CurrencyUtils::GetCurrencyValue(const std::string& source, double value,
                                                      const std::string& target) {
    const double from = PerDollar(source), to = PerDollar(target);
    if (from <= 0 || to <= 0) return std::nullopt;
    return value / from * to;
}

std::optional<double> CurrencyUtils::GetUsdValue(const std::string& currency, double value) {
    return GetCurrencyValue(currency, value, "USD");
}
