#pragma once
#include <span>
#include <string_view>

#include "game/build/ItemInventoryData.h"

/// An item that brings somebody or something to the fight.
struct SummoningItem {
    std::string_view name;
    ItemKind item;

    static std::span<const SummoningItem> All();
    /// Buys or sells until the hero has so many.
    void Hold(int copies) const;
};
