#pragma once
#include <array>
#include <span>
#include <vector>

#include "game/shop/ShopConfig.h"

/// How likely which tier is.
namespace LoadOutChanceCalculator {
/// Of a card, by tier 0 to 3.
std::array<float, 4> GetTierProbabilities(const ShopConfig& config, bool isPremium, int wave);
/// Of what is given away: luck 0.5 makes each higher tier half as likely again. Tier 1 stands first.
std::vector<float> ComputeTierProbabilities(std::span<const TierEntry> tierEntries, int wave, float luckFraction);
}  // namespace LoadOutChanceCalculator
