#pragma once
#include <vector>

#include "engine/scene/Object.h"

class MiniObjectPooler;

/// Fills all pools while the game loads, a few copies in each frame, and knows when the fight can begin.
class PoolPreloadManager : public Component {
public:
    /// Made when it is first needed.
    static PoolPreloadManager& Instance();
    static void RegisterPooler(MiniObjectPooler& pooler) { Instance().EnqueuePooler(pooler); }
    /// All pools are full, those of the enemies included; or loading has taken too long to wait any more.
    static bool IsAllPoolsReady();

    void EnqueuePooler(MiniObjectPooler& pooler);
    int TotalPoolersCount() const { return int(poolers.size()); }
    int RemainingPoolersCount() const { return int(poolers.size() - filled); }

    void OnCreate() override;

private:
    std::vector<Ref<MiniObjectPooler>> poolers;  // as they came; the first `filled` are done
    size_t filled = 0;
    bool isReady = false;
    double startTime = 0;
    RoutineHandle filling;

    Routine FillPools();
};
