#pragma once
#include <array>
#include <span>

#include "engine/core/Math.h"
#include "engine/core/Record.h"

/// What one kind of loot box holds.
struct LootBoxContent {
    Vec2 gold{50, 100};      // from, to
    float weaponChance = 0;  // percent
    Within<int, 0, 4> items = 2;

    RECORD(gold, weaponChance, items)
};

/// The boxes that elites, mutated enemies and events leave: data/loot_boxes.json. Chances are in percent.
struct LootBoxes {
    std::array<float, 3> specialTiers_Elite{60, 30, 10}, specialTiers_Event{30, 45, 25};
    std::array<float, 4> itemTiers{50, 30, 15, 5};
    std::array<LootBoxContent, 3> boxes;

    RECORD(specialTiers_Elite, specialTiers_Event, itemTiers, boxes)

    static const LootBoxes& Shipped();
};

namespace SpecialLootTable {
/// The place in the list that a draw of up to 100 falls on; -1 if the chances don't reach so far.
int Drawn(std::span<const float> chances, float draw);
/// A box of a drawn tier, and an arrow that leads there.
void SpawnSpecialLootBox(bool isEliteDrop, const Vec3& dropPos);
}  // namespace SpecialLootTable
