#pragma once
#include <memory>
#include <string_view>
#include <vector>

#include "game/build/ItemBase.h"
#include "game/core/Singleton.h"

/// All run items, and those that the hero holds.
class ItemManager : public Singleton<ItemManager> {
public:
    std::vector<ItemBase*> activeItem;             // each applied copy, in the order in which they came
    std::vector<ItemInventoryData> itemInventory;  // what the hero holds, by item and the tier at which he got it

    /// Makes all items, once.
    void EnsureInitialized();
    std::vector<ItemBase*> GetAllItems();
    /// The item, or missing.
    ItemBase* Find(const ItemKind& kind);

    void AddItem(ItemBase& item, int tier);
    void RemoveItem(ItemBase& item, int tier);
    void RemoveAllItems();
    int GetQuantity(const ItemBase& item, int tier) const;
    bool HasAnyItem(const ItemBase& item) const;

    // By tier, 0 to 3, and the member's name in that tier's list. Capitals and small letters count as the same.
    ItemBase* GetItemDataFromShop(int tier, std::string_view itemName);
    /// Gives what was bought and returns how many copies have an effect; 999 if there is no such item.
    int AddItemFromShop(int tier, std::string_view itemName);
    int GetItemCarryLimit(int tier, std::string_view itemName);
    int GetCurrentItemQuantity(int tier, std::string_view itemName);
    bool IsItemUnlocked(std::string_view itemName);

    void OnCreate() override;

private:
    std::vector<std::unique_ptr<ItemBase>> items;  // by tier

    void Forget(const ItemInventoryData& record);
    void ConsumeGuardianAngelItem();
};
