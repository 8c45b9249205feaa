#pragma once
#include <vector>

#include "game/shop/ShopOffer.h"

/// Every weapon at every tier, for nothing. It counts as a purchase all the same.
namespace TrainingWeaponShop {
std::vector<ShopOffer> Goods(int tier);
/// Into a free place of the hands, or to one that it merges with.
void OnBuyClicked(const ShopOffer& weapon);
}  // namespace TrainingWeaponShop
