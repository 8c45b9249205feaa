#pragma once
#include <span>

#include "game/shop/ShopOffer.h"

struct SaveGameClass;

/// Shops like a player who counts his materials and never touches his gems: first what merges, then what fills his
/// hands, then items; of each the cheapest.
namespace ThriftyBuyer {
/// The card that he takes next; missing once he is done.
const ShopOffer* Choose(std::span<const ShopOffer> offers, std::span<const int> boughtSlots, SaveGameClass& save);
}  // namespace ThriftyBuyer
