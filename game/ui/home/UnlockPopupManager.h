#pragma once
#include <string>
#include <vector>

#include "engine/scene/Object.h"
#include "game/core/Singleton.h"

enum class UnlockType { ItemOrSkill, Feature };

/// A notice of something that the player has just unlocked.
struct UnlockData {
    std::string id;  // of the achievement, or the run item's name
    UnlockType type = UnlockType::ItemOrSkill;
    std::string name;
    std::string description;
    std::string icon;
    int tier = 0;          // of a run item, 0 to 3
    Ref<Object> targetUI;  // the home button to which a feature's icon flies
};

/// Shows what was unlocked, on the home screen. So far it only keeps the notices in line.
class UnlockPopupManager : public Singleton<UnlockPopupManager> {
public:
    std::vector<UnlockData> unlockQueue;

    /// A notice with the same name and type as one in line is dropped.
    void AddUnlock(UnlockData data);
    void ShowNewUnlocks() {}
    bool HasPendingUnlocks() const { return false; }
};
