#pragma once
#include <vector>

#include "game/shop/ShopOffer.h"

/// Every run item, for nothing.
namespace TrainingItemShop {
/// As the loadout shop would offer them, of a tier from 0 to 3.
std::vector<ShopOffer> Goods(int tier);
void OnBuyItem(const ShopOffer& item);
}  // namespace TrainingItemShop
