#pragma once
#include <string>
#include <vector>

#include "game/build/ItemInventoryData.h"
#include "game/core/Singleton.h"

struct ItemValueData {
    std::string displayName;  // names the item in the save and in its notice
    std::string description;
    float value = 0, value_2 = 0, value_3 = 0;
};

/// The definition of a run item.
struct ItemBase {
    ItemKind kind;
    std::string item_Sprite;
    ItemValueData itemData;
};

/// Knows all run items. So far it only keeps the definitions that it is given.
class ItemManager : public Singleton<ItemManager> {
public:
    std::vector<ItemBase> items;  // by tier

    void EnsureInitialized() {}
    std::vector<const ItemBase*> GetAllItems() const;
    /// The definition, or missing.
    const ItemBase* Find(const ItemKind& kind) const;
};
