#pragma once
#include "game/core/Singleton.h"

/// Everything that lies on the ground to be picked up. So far nothing does.
class ItemDropManager : public Singleton<ItemDropManager> {
public:
    static void AttractAllGoldItems() {}
};
