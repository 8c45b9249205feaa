#pragma once
#include <optional>
#include <string>

/// What an amount is worth elsewhere, by the rates in data/usd_rates_default.json: good enough to compare earnings.
/// Currencies are named as in "EUR"; nothing for one that the file doesn't know.
namespace CurrencyUtils {
std::optional<double> GetCurrencyValue(const std::string& source, double value, const std::string& target);
std::optional<double> GetUsdValue(const std::string& currency, double value);
}  // namespace CurrencyUtils
