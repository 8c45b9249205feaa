#include "game/shop/ShopConfig.h"

#include <algorithm>

#include "engine/files/Read.h"

const ShopConfig& ShopConfig::Shipped() {
    static const auto config = [] {
        auto shop = Read<ShopConfig>("shop.json");
        shop.DefaultWaveRules = ReadRows<WaveRollRule>("shop_waves.csv");
        shop.Chapter1WaveRules = ReadRows<WaveRollRule>("shop_waves_first.csv");
        return shop;
    }();
    return config;
}

WaveRollRule ShopConfig::GetActiveRule(int wave, bool isFirstPass) const {
    const auto& rules = isFirstPass ? Chapter1WaveRules : DefaultWaveRules;
    const auto rule = std::ranges::find(rules, wave, &WaveRollRule::wave);
    if (rule != rules.end()) return *rule;
    return {.wave = wave, .weaponChance = DefaultWeaponChance, .matchChance = DefaultWeaponMatchRate};
}
