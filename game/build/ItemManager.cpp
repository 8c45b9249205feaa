#include "game/build/ItemManager.h"

std::vector<const ItemBase*> ItemManager::GetAllItems() const {
    std::vector<const ItemBase*> all;
    for (const ItemBase& item : items) all.push_back(&item);
    return all;
}

const ItemBase* ItemManager::Find(const ItemKind& kind) const {
    for (const ItemBase& item : items) {
        if (item.kind == kind) return &item;
    }
    return nullptr;
}
