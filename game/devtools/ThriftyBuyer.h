#pragma once
#include <span>

#include "game/shop/ShopOffer.h"

/// Shops like a player who counts his materials and never touches his gems: first what merges, then what fills his
/// hands, then items; of each the cheapest.
namespace ThriftyBuyer {
/// The card that he takes next; missing once he is done.
const ShopOffer* Choose(std::span<const ShopOffer> offers, std::span<const int> boughtSlots);
/// Buys it by the rules alone, without a shop, and merges whatever can.
void Take(const ShopOffer& offer);

/// What a player has to spend after a wave: the prices are made for that.
constexpr int IncomeOf(int wave) {
    return 35 + 12 * wave;
}
/// Makes up for all shops before a wave with which a run begins.
void CatchUp(int wave);
/// The first tiers of all that can be bought between runs, perks included.
void HavePowerUps(int tiers);
}  // namespace ThriftyBuyer
