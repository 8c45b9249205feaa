#include "game/build/ItemManager.h"

#include <algorithm>

#include "game/build/ItemLists.h"
#include "game/build/items/ItemMaker.h"
#include "game/core/CustomLogger.h"
#include "game/core/EventManager.h"
#include "game/save/ProgressionController.h"
#include "game/save/SaveGameClass.h"

namespace {
/// Missing if he holds none.
auto* Record(auto& inventory, const ItemBase& item, int tier) {
    const auto found = std::ranges::find_if(
        inventory, [&](const ItemInventoryData& held) { return held.item == item.kind && held.tier == tier; });
    return found == inventory.end() ? nullptr : &*found;
}
}  // namespace

void ItemManager::OnCreate() {
    Singleton::OnCreate();
    EnsureInitialized();
    EventManager::RegisterEvent(EventName::onChapterEndOrRestartRun, {this, &ItemManager::RemoveAllItems});
    EventManager::RegisterEvent(EventName::onExtraLifeUsed, {this, &ItemManager::ConsumeGuardianAngelItem});
}

void ItemManager::EnsureInitialized() {
    if (items.empty()) items = ItemMaker::MakeAll();
}

std::vector<ItemBase*> ItemManager::GetAllItems() {
    EnsureInitialized();
    std::vector<ItemBase*> all;
    for (const auto& item : items) all.push_back(item.get());
    return all;
}

ItemBase* ItemManager::Find(const ItemKind& kind) {
    EnsureInitialized();
    const auto found = std::ranges::find(items, kind, [](const auto& item) { return item->kind; });
    return found == items.end() ? nullptr : found->get();
}

// --- What the hero holds ---

void ItemManager::Forget(const ItemInventoryData& record) {
    if (record.quantity <= 0) itemInventory.erase(itemInventory.begin() + (&record - itemInventory.data()));
}

void ItemManager::AddItem(ItemBase& item, int tier) {
    ItemInventoryData* record = Record(itemInventory, item, tier);
    if (!record) record = &itemInventory.emplace_back(ItemInventoryData{item.kind, tier, 0});
    if (record->quantity++ >= item.maxCarry) return;
    activeItem.push_back(&item);
    item.ApplyEffect();
}

void ItemManager::RemoveItem(ItemBase& item, int tier) {
    ItemInventoryData* record = Record(itemInventory, item, tier);
    if (!record) {
        return CustomLogger::LogWarning(
            Text("[ItemManager] Tried to remove ", item.kind.Name(), " Tier ", tier, ", but not found!"));
    }
    const auto copy = std::ranges::find(activeItem, &item);  // none if the one that had an effect is spent
    if (record->quantity-- <= item.maxCarry && copy != activeItem.end()) {
        item.RemoveEffect();
        activeItem.erase(copy);
    }
    Forget(*record);
}

void ItemManager::RemoveAllItems() {
    for (ItemBase* item : activeItem) item->RemoveEffect();
    activeItem.clear();
    itemInventory.clear();
}

/// The life that it gave has just been spent, so there is nothing to take back.
void ItemManager::ConsumeGuardianAngelItem() {
    ItemBase* angel = Find(ItemList_Tier4::GuardianAngelItem);
    const auto record = std::ranges::find(itemInventory, angel->kind, &ItemInventoryData::item);
    if (record == itemInventory.end()) return;
    if (--record->quantity <= angel->maxCarry) {
        const auto copy = std::ranges::find(activeItem, angel);
        if (copy != activeItem.end()) activeItem.erase(copy);
    }
    Forget(*record);
}

int ItemManager::GetQuantity(const ItemBase& item, int tier) const {
    const ItemInventoryData* record = Record(itemInventory, item, tier);
    return record ? record->quantity : 0;
}

bool ItemManager::HasAnyItem(const ItemBase& item) const {
    return std::ranges::find(itemInventory, item.kind, &ItemInventoryData::item) != itemInventory.end();
}

// --- By name, for those who sell ---

ItemBase* ItemManager::GetItemDataFromShop(int tier, std::string_view itemName) {
    if (itemName.empty()) return nullptr;
    if (tier < 0 || tier > 3) {
        CustomLogger::LogWarning(Text("[ItemManager] Không tìm thấy item '", itemName, "' ở Tier ", tier));
        return nullptr;
    }
    EnsureInitialized();
    for (const auto& item : items) {
        if (item->kind.tier == tier && IsSameText(item->kind.Name(), itemName)) return item.get();
    }
    return nullptr;
}

int ItemManager::AddItemFromShop(int tier, std::string_view itemName) {
    constexpr int NoSuchItem = 999;
    ItemBase* item = GetItemDataFromShop(tier, itemName);
    if (item) AddItem(*item, tier);
    if (auto* progress = ProgressionController::Instance()) progress->AddItemBought();  // and it is kept
    return item ? item->maxCarry : NoSuchItem;
}

int ItemManager::GetItemCarryLimit(int tier, std::string_view itemName) {
    if (const ItemBase* item = GetItemDataFromShop(tier, itemName)) return item->maxCarry;
    CustomLogger::LogWarning(Text("[ItemManager] GetItemCarryLimit: Item '", itemName, "' Tier ", tier, " not found"));
    return 0;
}

int ItemManager::GetCurrentItemQuantity(int tier, std::string_view itemName) {
    if (const ItemBase* item = GetItemDataFromShop(tier, itemName)) return GetQuantity(*item, tier);
    CustomLogger::LogWarning(
        Text("[ItemManager] GetCurrentItemQuantity: Item '", itemName, "' Tier ", tier, " not found"));
    return 0;
}

/// The shop knows items by their member's name, the save by the one that players read.
bool ItemManager::IsItemUnlocked(std::string_view itemName) {
    const ItemBase* item = nullptr;
    for (int tier = 0; tier < 4 && !item; tier++) item = GetItemDataFromShop(tier, itemName);
    const ItemSaveData* known = item ? Saved().FindItem(item->itemData.displayName) : nullptr;
    return !known || known->unlocked;
}
