#pragma once
#include "game/core/EffectPoolingManager.h"

/// What lies in the boxes that elites leave. So far it is only a gleam.
class SpecialLootTable : public Singleton<SpecialLootTable> {
public:
    static void SpawnSpecialLootBox(bool /*isEliteDrop*/, const Vec3& dropPos) {
        EffectPoolingManager::Show(EffectPool::specialItemPickUpEffect, dropPos);
    }
};
