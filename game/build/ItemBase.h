#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/scene/Ref.h"
#include "game/build/ItemInventoryData.h"
#include "game/build/StatChange.h"
#include "game/save/LifetimeCounter.h"

/// What players read about a run item, and its numbers: data/items.csv.
struct ItemValueData : EffectValues {
    std::string displayName;  // names the item in the save and in its notice
    std::string description;  // short enough for a card; it has the numbers in their places, as has the next
    std::string details;      // what else there is to know, for those who ask
};

/// A run item: one object of each kind, whatever number of copies the hero holds. This one changes the hero's numbers
/// by what its table says; items that do more derive from it and stand in game/build/items/.
class ItemBase : public Mortal {
public:
    ItemKind kind;
    int maxCarry = 1;                           // further copies are counted, but do nothing
    std::optional<LifetimeCounter> unlockedBy;  // none: it is there from the start
    int unlockedAt = 0;                         // of that counter
    std::string item_Sprite;                    // the model whose portrait shows it
    ItemValueData itemData;
    std::vector<StatChange> changes;
    std::vector<StatChange> bonusChanges;  // on top, for items that bring them now and then

    ~ItemBase() override = default;

    /// One more copy, which is among the manager's `activeItem` already.
    virtual void ApplyEffect() { StatChanges::Apply(changes, itemData); }
    /// One copy less, which still is.
    virtual void RemoveEffect() { StatChanges::Apply(changes, itemData, -1); }
};
