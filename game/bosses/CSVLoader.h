#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

/// One step of a boss's skill: a line of data/bosses/*.csv.
struct SkillStep {
    std::string skillID;     // "Spawn", "Idle", "Ability_1" to "Ability_4"
    int actionOrder = 0;     // its place among the steps of the skill
    std::string actionName;  // the clip; words in it say what he does meanwhile: "Channeling", "Rushing"
    float duration = 0;      // seconds
    std::string param;
};

/// By the skill, in order.
using SkillTable = std::map<std::string, std::vector<SkillStep>, std::less<>>;

/// In these tables only the place of a cell counts, and a line that is wrong is left out alone.
namespace CSVLoader {
SkillTable LoadSkills(const std::string& resourcePath);
SkillTable ParseSkills(std::string_view text);
}  // namespace CSVLoader
