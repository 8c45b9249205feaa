/*
 * Builds the list of skills in two passes. First every member of SkillList gets an object of its
 * special class, or a plain Skill, with default names and a picture. Then the rows of the table
 * fill in names and levels, finding each skill by its enum value. The rows are read once and
 * shared with the question of what is unlocked.
 */
#include "game/build/skills/SkillMaker.h"

#include <algorithm>

#include "engine/files/Read.h"
#include "game/build/SkillList.h"
#include "game/build/skills/HeroSkills.h"
#include "game/build/skills/LastingSkills.h"
#include "game/core/ModelNames.h"

namespace {
constexpr int MostLevels = 5;

struct SkillRow {
    SkillList skill = SkillList::JackPot;
    std::string skill_Name;                      // in a skill's first row
    bool unlocked = false;                       // from the start; in the first row, too
    std::vector<int> levels{1, 2, 3, 4, 5};      // of which it speaks
    std::vector<float> value, value_2, value_3;  // one for each of these levels, or one for all
    std::string description;
    std::vector<std::string> changes;

    RECORD(skill, skill_Name, unlocked, levels, value, value_2, value_3, changes, description)
};

const std::vector<SkillRow>& Rows() {
    // Read at the first call and kept, so later calls don't touch the file.
    static const auto rows = ReadRows<SkillRow>("skills.csv");
    return rows;
}

template <class Kind>
std::unique_ptr<Skill> Make() {
    return std::make_unique<Kind>();
}

/// Who does more than change numbers.
constexpr struct {
    SkillList skill;
    std::unique_ptr<Skill> (*make)();
} Makers[] = {
    {SkillList::HPRestore, Make<HPRestoreSkill>},
    {SkillList::Gunslinger, Make<Gunslinger>},
    {SkillList::PowerShot, Make<PowerShot>},
    {SkillList::Vitality, Make<Vitality>},
    {SkillList::Boost, Make<Boost>},
    {SkillList::Defense, Make<Defense>},
    {SkillList::LuckyShot, Make<LuckyShot>},
    {SkillList::Empower, Make<Empower>},
    {SkillList::PickEmUp, Make<PickEmUp>},
    {SkillList::GiantStrength, Make<GiantsStrength>},
    {SkillList::StandingStill, Make<StandingStill>},
    {SkillList::TheOne, Make<TheOne>},
    {SkillList::Dice, Make<Dice>},
    {SkillList::JackPot, Make<Jackpot>},
};

std::unique_ptr<Skill> Make(SkillList skill) {
    for (const auto& [special, make] : Makers) {
        if (special == skill) return make();
    }
    // Skills missing from Makers only need what the base class does.
    return std::make_unique<Skill>();
}

float Of(const std::vector<float>& numbers, size_t place) {
    // Places past the end take the last number: {5} gives 5 for every level, {1, 2} gives 1, 2, 2
    // for three levels, and an empty list gives 0.
    return numbers.empty() ? 0 : numbers[std::min(place, numbers.size() - 1)];
}

void FillIn(Skill& skill, const SkillRow& row) {
    if (!row.skill_Name.empty()) skill.skill_Name = row.skill_Name;
    const std::vector<StatChange> changes = StatChanges::Parse(row.changes);
    for (size_t i = 0; i < row.levels.size(); i++) {
        // Levels outside the range are moved to its ends, so 7 fills level 5 and 0 fills level 1.
        const size_t number = size_t(std::clamp(row.levels[i], 1, MostLevels));
        EffectValues values;
        values.value = Of(row.value, i);
        values.value_2 = Of(row.value_2, i);
        values.value_3 = Of(row.value_3, i);
        if (skill.levels.size() < number) skill.levels.resize(number);  // not every skill has all five
        // Numbers go by place in the row, the target by level: levels {3, 5} with values {10, 20}
        // put 10 at index 2 and 20 at index 4. A later row for the same level replaces it.
        skill.levels[number - 1] = {values, values.Fill(row.description), changes};
    }
}
}  // namespace

std::vector<std::unique_ptr<Skill>> SkillMaker::MakeAll() {
    std::vector<std::unique_ptr<Skill>> skills;
    for (SkillList member : MembersOf<SkillList>) {
        auto& skill = skills.emplace_back(Make(member));
        skill->skillNameEnum = member;
        // The member's name stands in until a row brings a skill_Name; `name` keeps it for good
        // here.
        skill->name = skill->skill_Name = NameOf(member);
        skill->skill_Sprite = ModelNames::One("skill", member);
    }
    // Works only while MembersOf yields the members in the order of their values, from 0 and
    // without gaps.
    for (const SkillRow& row : Rows()) FillIn(*skills[size_t(row.skill)], row);
    return skills;
}

bool SkillMaker::IsUnlockedFromTheStart(SkillList skill) {
    // One row with the flag is enough, so the skill's other rows can leave it out.
    const auto isHis = [&](const SkillRow& row) { return row.skill == skill && row.unlocked; };
    return std::ranges::any_of(Rows(), isHis);
}
