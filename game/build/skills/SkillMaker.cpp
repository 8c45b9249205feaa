#include "game/build/skills/SkillMaker.h"

#include "engine/files/Read.h"
#include "game/build/skills/HeroSkills.h"
#include "game/build/skills/LastingSkills.h"
#include "game/core/ModelNames.h"

namespace {
constexpr int MostLevels = 5;

struct SkillRow : EffectValues {
    SkillList skill = SkillList::JackPot;
    std::string skill_Name;                  // in a skill's first row
    std::vector<int> levels{1, 2, 3, 4, 5};  // of which it speaks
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

void FillIn(Skill& skill, const SkillRow& row) {
    if (!row.skill_Name.empty()) skill.skill_Name = row.skill_Name;
    const SkillLevelData level{row, row.Fill(row.description), StatChanges::Parse(row.changes)};
    for (int number : row.levels) {
        if (number >= 1 && number <= MostLevels) skill.levels[size_t(number - 1)] = level;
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
        skill->levels.resize(MostLevels);
    }
    for (const SkillRow& row : ReadRows<SkillRow>("skills.csv")) FillIn(*skills[size_t(row.skill)], row);
    return skills;
}
