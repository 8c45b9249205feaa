#pragma once
#include <array>
#include <string>

#include "game/build/SkillList.h"
#include "game/build/choice/SkillRoll.h"
#include "game/ui/parts/Card.h"

class Skill;

/// All that a screen has to know to show the choice after a level-up.
struct LevelUpView {
    struct Choice {
        SkillList skill = SkillList::JackPot;
        CardFace face;
        bool isNew = false, isExclusive = false;
        std::string weapon, evolvesInto;  // models of the weapon that it completes, if it does
    };

    std::array<Choice, std::tuple_size_v<decltype(SkillCards::skills)>> choices;
    int boosted = -1;  // the card that can bring two levels at once
    CardFace doubled;  // what it says then
    int level = 0, wave = 1, kills = 0;
    int gems = 0;
    int waiting = 0;  // further level-ups
    int freeRerolls = 0, advertRerolls = 0, rerollPrice = 0;
    std::string leftWeapon, rightWeapon;  // models of what the hero holds; may be missing
};

/// What players read about skills.
namespace SkillTexts {
/// The card that brings the level at this place of its list.
CardFace FaceOf(const Skill& skill, int level);
/// "+5% armor, +4 shield" as two numbers to decide by; none if it can't be said in numbers alone.
std::vector<CardFace::Change> ChangesIn(std::string_view description);
}  // namespace SkillTexts
