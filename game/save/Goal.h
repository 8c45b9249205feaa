#pragma once
#include "game/save/Achievement.h"
#include "game/save/LifetimeCounter.h"

/// A line of data/achievements.csv: an achievement, and what it counts.
struct Goal : Achievement {
    LifetimeCounter counter = LifetimeCounter::Purchases;

    RECORD(id, type, counter, targetValue, unlockGuns, unlockSkills, unlockFeatures)
};

const std::vector<Goal>& Goals();

/// What a player has to do for something locked, and how far he is: "Complete waves: 8/50". What no goal gives, quests
/// do.
std::string TaskFor(ProjectileType weapon);
std::string TaskFor(FeatureUnlockableType feature);
