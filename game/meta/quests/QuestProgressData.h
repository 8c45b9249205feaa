#pragma once
#include <string>
#include <vector>

#include "engine/core/Record.h"

/// How far a quest is.
struct QuestProgressData {
    bool isUnlocked = false, isActive = false, isCompleted = false, hasClaimedReward = false;
    std::vector<int> conditionBaselines;
    std::vector<float> conditionCurrentValues;  // to look at; nobody reads them back

    RECORD(isUnlocked, isActive, isCompleted, hasClaimedReward, conditionBaselines, conditionCurrentValues)

    bool operator==(const QuestProgressData&) const = default;
};

struct QuestProgressEntry {
    std::string questId;
    QuestProgressData progressData;

    RECORD(questId, progressData)

    bool operator==(const QuestProgressEntry&) const = default;
};
