#pragma once
#include <array>
#include <memory>

#include "game/build/Skill.h"

/// Makes the skills from data/skills.csv, each of the class that does what it promises.
namespace SkillMaker {
/// By their place in the list.
std::array<std::unique_ptr<Skill>, size_t(CountOf<SkillList>)> MakeAll();
}  // namespace SkillMaker
