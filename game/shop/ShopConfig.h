#pragma once
#include <array>
#include <vector>

#include "engine/core/Record.h"

/// Which cards the shop after one wave holds.
struct WaveRollRule {
    int wave = 1;
    int guaranteedWeapons = 0;
    float weaponChance = 0;  // of each further card
    float matchChance = 0;   // that a weapon card offers what the hero holds already, to be merged
    bool noWeaponDuplicates = false;

    RECORD(wave, guaranteedWeapons, weaponChance, matchChance, noWeaponDuplicates)
};

/// How the chance of a tier grows from wave to wave.
struct TierEntry {
    int Tier = 1;               // 1 to 4; everywhere else in the shop tiers are 0 to 3
    int AvailableFromWave = 1;  // counts for cards only
    int MinWave = 1;            // where the growth begins
    float BaseChance = 0, ChancePerWave = 0, MaxChance = 0.5f;

    RECORD(Tier, AvailableFromWave, MinWave, BaseChance, ChancePerWave, MaxChance)
};

/// By tier, 0 to 3.
struct BasePrices {
    std::array<int, 4> material{}, diamond{};

    RECORD(material, diamond)
};

/// What a designer tunes of the loadout shop: data/shop.json, and data/shop_waves.csv and
/// data/shop_waves_first.csv for the rules.
struct ShopConfig {
    std::vector<WaveRollRule> DefaultWaveRules, Chapter1WaveRules;  // the latter on the first pass through all chapters
    std::vector<TierEntry> NormalTiers, PremiumTiers;               // with fewer than four: the built-in ones
    BasePrices weaponPrices, itemPrices;
    float DefaultWeaponChance = 0.35f;    // without a rule
    float DefaultWeaponMatchRate = 0.2f;  // likewise
    int MinEvoWave = 10;
    int TotalSlots = 5;
    int PremiumSlotIndex = 0;
    float ShopPriceMultiplier = 1;
    float PremiumPriceMultiplier = 1.25f;
    bool PreferTablePriceIfAvailable = true;  // else whatever has no price there is nearly free

    RECORD(NormalTiers, PremiumTiers, weaponPrices, itemPrices, DefaultWeaponChance, DefaultWeaponMatchRate, MinEvoWave,
           TotalSlots, PremiumSlotIndex, ShopPriceMultiplier, PremiumPriceMultiplier, PreferTablePriceIfAvailable)

    static const ShopConfig& Shipped();

    /// A rule holds for its wave alone.
    WaveRollRule GetActiveRule(int wave, bool isFirstPass) const;
    float PriceMultiplier(bool isPremium) const {
        return ShopPriceMultiplier * (isPremium ? PremiumPriceMultiplier : 1);
    }
};
