#pragma once
#include <span>
#include <vector>

#include "game/core/Singleton.h"
#include "game/shop/ItemDatabase.h"
#include "game/shop/ShopConfig.h"

/// Rolls the cards of the loadout shop, and single gifts. What the hero holds, knows and has unlocked decides with
/// chance.
class LoadOutShopGenerator : public Singleton<LoadOutShopGenerator> {
public:
    ShopConfig config = ShopConfig::Shipped();
    ItemDatabase database = ItemDatabase::Make(config);
    float Luck = 0;  // of gifts only

    /// One card for each slot. The wave is the one that has just ended.
    std::vector<ShopOffer> GenerateOffers(int wave);
    /// For a chest: without a price.
    ShopOffer GenerateSingleWeaponOffer(int wave);
    /// For the start of a run: among the unlocked ones.
    ShopOffer GenerateSingleItemOffer(int wave);

    WaveRollRule GetActiveRule(int wave) const;
    int GetPriceForWave(int wave, const ItemEntry& entry, int tier, bool isDiamond, bool isPremium) const;
    /// The same card in the shop after another wave.
    void SetPrices(ShopOffer& offer, int wave) const;

private:
    int SampleTier(int wave) const;
    void ChooseWeapon(ShopOffer& offer, const WaveRollRule& rule);
    bool ChooseMatch(ShopOffer& offer, const WaveRollRule& rule);
    void ChooseItem(ShopOffer& offer, bool onlyUnlocked = false);
    void AddEvolutionCard(std::vector<ShopOffer>& offers, std::span<const int> slots, int wave) const;
};
