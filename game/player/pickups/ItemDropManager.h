#pragma once
#include <vector>

#include "game/core/Enums.h"
#include "game/core/Singleton.h"

class ItemDropBehavior;

/// Moves every drop that lies or flies, and gives the hero what reaches him.
class ItemDropManager : public Singleton<ItemDropManager> {
public:
    static void Register(ItemDropBehavior& item);
    /// Those within a distance of a point, but no more than `most`, come to the hero. Returns how many.
    static int AttractNearbyItems(const Vec3& center, float radius, int most);
    static void AttractAllGoldItems();
    /// From everywhere, the far ones a moment later.
    static void AttractAllItemsByMagnet();
    static void Credit(MaterialType type);

    void OnCreate() override;
    void OnUpdate() override;

private:
    std::vector<ItemDropBehavior*> activeItems;
    double lastCollectTime = 0;
    float comboIntensity = 1;

    void PlayCollectSound(MaterialType type);
    void EndWave();
    void LeaveToBoss();
    void EndRun();
};
