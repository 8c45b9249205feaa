#include "game/build/Skill.h"

#include <algorithm>

int Skill::AppliedTimes() const {
    if (!isActive) return 0;
    return isMaxLevel ? int(levels.size()) : currentLevel;
}

const SkillLevelData& Skill::GetCurrentLevelData() const {
    static const SkillLevelData none;
    return levels.empty() ? none : levels[size_t(std::clamp(currentLevel, 0, int(levels.size()) - 1))];
}

void Skill::Take() {
    ApplyEffect();
    const int last = int(levels.size()) - 1;
    isMaxLevel = isActive && currentLevel >= last;
    currentLevel = std::min(currentLevel + 1, std::max(last, 0));
    isActive = true;
}

void Skill::Reset() {
    RemoveAllEffects();
    currentLevel = 0;
    isActive = isMaxLevel = false;
}

void Skill::ApplyEffect() {
    const SkillLevelData& level = GetCurrentLevelData();
    StatChanges::Apply(level.changes, level);
}

void Skill::RemoveAllEffects() {
    for (int i = 0; i < AppliedTimes(); i++) StatChanges::Apply(levels[size_t(i)].changes, levels[size_t(i)], -1);
}
