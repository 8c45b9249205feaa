#pragma once
#include "game/core/Enums.h"
#include "game/core/Singleton.h"

/// Lets experience, gold and gems fall out of the fight. So far nothing is to be seen: the hero has it at once.
class ItemDropController : public Singleton<ItemDropController> {
public:
    std::array<int, CountOf<MaterialType>> dropped{};  // in this scene

    static void DropItems(MaterialType itemType, const Vec3& spawnPos, int dropQuantity);
    /// No more than the chapter's enemies may give in a run.
    static void DropItemsFromMonster(MaterialType itemType, const Vec3& spawnPos, int dropQuantity) {
        DropItems(itemType, spawnPos, dropQuantity);
    }
};
