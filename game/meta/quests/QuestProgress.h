#pragma once
#include <vector>

#include "game/meta/quests/Quest.h"

/// How far the quests are, in a place of their own beside the save game. Phases follow from them.
namespace QuestProgress {
void Save(const std::vector<QuestPhase>& phases);
/// Text that can't be read counts as none.
void Load(std::vector<QuestPhase>& phases);
}  // namespace QuestProgress
