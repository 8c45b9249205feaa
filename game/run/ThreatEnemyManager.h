#pragma once
#include <vector>

#include "engine/scene/Object.h"

/// Counts the wave's threats: enemies so dangerous that only some of them may live at once.
class ThreatEnemyManager {
public:
    void Register(Object& enemy) { threats.emplace_back(enemy); }
    /// Those who are announced but not there yet are counted, too.
    int AliveCount();
    int GetAvailableSlots(int maxAlive) { return std::max(maxAlive - AliveCount(), 0); }
    void Reset() { threats.clear(); }

private:
    std::vector<Ref<Object>> threats;
};
