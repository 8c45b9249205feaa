#pragma once
#include <vector>

#include "game/meta/quests/Quest.h"

/// How far the quests are, in the save game. Phases follow from them.
namespace QuestProgress {
void Write(const std::vector<QuestPhase>& phases);
void Restore(std::vector<QuestPhase>& phases);
}  // namespace QuestProgress
