#include "game/build/skills/SkillMaker.h"

#include <algorithm>

#include "engine/files/Read.h"
#include "game/build/skills/HeroSkills.h"
#include "game/build/skills/LastingSkills.h"
#include "game/core/ModelNames.h"

namespace {
constexpr int MostLevels = 5;

struct SkillRow {
    SkillList skill = SkillList::JackPot;
    std::string skill_Name;                      // in a skill's first row
    std::vector<int> levels{1, 2, 3, 4, 5};      // of which it speaks
    std::vector<float> value, value_2, value_3;  // one for each of these levels, or one for all
    std::string description;
    std::vector<std::string> changes;

    RECORD(skill, skill_Name, levels, value, value_2, value_3, changes, description)
};

std::unique_ptr<Skill> Make(SkillList skill) {
    switch (skill) {
        using enum SkillList;
        case HPRestore:
            return std::make_unique<HPRestoreSkill>();
        case Gunslinger:
            return std::make_unique<::Gunslinger>();
        case PowerShot:
            return std::make_unique<::PowerShot>();
        case Vitality:
            return std::make_unique<::Vitality>();
        case Boost:
            return std::make_unique<::Boost>();
        case Defense:
            return std::make_unique<::Defense>();
        case LuckyShot:
            return std::make_unique<::LuckyShot>();
        case Empower:
            return std::make_unique<::Empower>();
        case PickEmUp:
            return std::make_unique<::PickEmUp>();
        case GiantStrength:
            return std::make_unique<GiantsStrength>();
        case StandingStill:
            return std::make_unique<::StandingStill>();
        case TheOne:
            return std::make_unique<::TheOne>();
        case Dice:
            return std::make_unique<::Dice>();
        case JackPot:
            return std::make_unique<Jackpot>();
        default:
            return std::make_unique<Skill>();
    }
}

float Of(const std::vector<float>& numbers, size_t place) {
    return numbers.empty() ? 0 : numbers[std::min(place, numbers.size() - 1)];
}

void FillIn(Skill& skill, const SkillRow& row) {
    if (!row.skill_Name.empty()) skill.skill_Name = row.skill_Name;
    const std::vector<StatChange> changes = StatChanges::Parse(row.changes);
    for (size_t i = 0; i < row.levels.size(); i++) {
        const size_t number = size_t(std::clamp(row.levels[i], 1, MostLevels));
        EffectValues values;
        values.value = Of(row.value, i);
        values.value_2 = Of(row.value_2, i);
        values.value_3 = Of(row.value_3, i);
        if (skill.levels.size() < number) skill.levels.resize(number);  // not every skill has all five
        skill.levels[number - 1] = {values, values.Fill(row.description), changes};
    }
}
}  // namespace

std::array<std::unique_ptr<Skill>, size_t(CountOf<SkillList>)> SkillMaker::MakeAll() {
    std::array<std::unique_ptr<Skill>, size_t(CountOf<SkillList>)> skills;
    for (SkillList member : MembersOf<SkillList>) {
        auto& skill = skills[size_t(member)] = Make(member);
        skill->skillNameEnum = member;
        skill->name = skill->skill_Name = NameOf(member);
        skill->skill_Sprite = ModelNames::One("skill", member);
    }
    for (const SkillRow& row : ReadRows<SkillRow>("skills.csv")) FillIn(*skills[size_t(row.skill)], row);
    return skills;
}
