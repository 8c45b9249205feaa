#pragma once
#include <memory>
#include <vector>

#include "game/build/ItemBase.h"

/// Makes the run items from data/items.csv, each of the class that does what it promises.
namespace ItemMaker {
/// One of each kind, by tier.
std::vector<std::unique_ptr<ItemBase>> MakeAll();
}  // namespace ItemMaker
