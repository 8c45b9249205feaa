#pragma once
#include "engine/core/NamedEnum.h"

struct SaveGameClass;

/// What is counted over a player's life. Achievements, run items and quests ask for an amount of it.
NAMED_ENUM(LifetimeCounter, Purchases, Sales, Merges, PowerUps, CoinsSpent, GemsSpent, Materials, Damage, Kills, Elites,
           Waves, Chapters, Deaths, Runs, LoginDays, PlayerLevel)

int ReadCounter(const SaveGameClass& save, LifetimeCounter counter);
