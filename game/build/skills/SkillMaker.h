#pragma once
#include <memory>
#include <vector>

#include "game/build/Skill.h"

/// Makes the skills from data/skills.csv, each of the class that does what it promises.
namespace SkillMaker {
/// By their place in the list.
std::vector<std::unique_ptr<Skill>> MakeAll();
/// Whether a new player has it; the others are earned.
bool IsUnlockedFromTheStart(SkillList skill);
}  // namespace SkillMaker
