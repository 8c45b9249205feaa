#include "game/shop/LoadOutChanceCalculator.h"

#include <algorithm>
#include <numeric>

#include "engine/core/Math.h"

namespace {
constexpr int Tiers = 4;
constexpr TierEntry Regular[Tiers] = {
    {1, 1, 1, 1, 0, 1}, {2, 2, 1, 0, 0.08f, 0.6f}, {3, 4, 3, 0, 0.04f, 0.4f}, {4, 8, 7, 0, 0.01f, 0.1f}};
constexpr TierEntry Premium[Tiers] = {
    {1, 1, 1, 0, 0, 0}, {2, 1, 1, 1, 0, 1}, {3, 3, 2, 0.3f, 0.05f, 0.4f}, {4, 6, 5, 0.1f, 0.05f, 0.6f}};

std::span<const TierEntry> Curve(const ShopConfig& config, bool isPremium) {
    const auto& authored = isPremium ? config.PremiumTiers : config.NormalTiers;
    if (authored.size() >= Tiers) return authored;
    return isPremium ? Premium : Regular;
}

float Chance(const TierEntry& tier, int wave) {
    if (wave < tier.AvailableFromWave) return 0;
    const float chance = tier.BaseChance + tier.ChancePerWave * float(wave - tier.MinWave);
    return std::min(std::max(chance, 0.0f), tier.MaxChance);
}
}  // namespace

/// The highest tier has the first say; each lower one gets its share of what is left.
std::array<float, 4> LoadOutChanceCalculator::GetTierProbabilities(const ShopConfig& config, bool isPremium, int wave) {
    const auto curve = Curve(config, isPremium);
    std::array<float, Tiers> chances{};
    float remaining = 1;
    for (size_t tier = Tiers; tier-- > 0 && remaining > 0;) {
        float share = Chance(curve[tier], wave);
        if (tier == 0 && share <= 0) share = 1;
        chances[tier] = Clamp(remaining * share, 0, 1);
        remaining -= chances[tier];
    }
    return chances;
}

std::vector<float> LoadOutChanceCalculator::ComputeTierProbabilities(std::span<const TierEntry> tierEntries, int wave,
                                                                     float luckFraction) {
    std::vector<TierEntry> tiers(tierEntries.begin(), tierEntries.end());
    std::ranges::stable_sort(tiers, std::greater(), &TierEntry::Tier);
    std::vector<float> chances(tiers.empty() ? 0 : size_t(std::max(tiers.front().Tier, 0)));
    float remaining = 1;
    for (const TierEntry& tier : tiers) {
        const float raw = tier.BaseChance + tier.ChancePerWave * float(std::max(0, wave - tier.MinWave));
        const float scaled = (1 + luckFraction) * raw;
        const float capped = scaled > tier.MaxChance ? tier.MaxChance * (1 + luckFraction) : scaled;
        const float chance = Clamp(remaining * capped, 0, 1);
        if (tier.Tier > 0) chances[size_t(tier.Tier - 1)] = chance;
        remaining -= chance;
        if (remaining <= 0) break;
    }
    const float sum = std::accumulate(chances.begin(), chances.end(), 0.0f);
    constexpr float Whole = 1.000001f;
    if (sum > Whole) {
        for (float& chance : chances) chance /= sum;
    }
    return chances;
}
