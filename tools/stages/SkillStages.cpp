// What the hero has learned, in a fight.
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "game/build/SkillList.h"
#include "game/build/SkillManager.h"
#include "game/player/PlayerHealth.h"
#include "tools/stages/Stage.h"

STAGE(skills,
      "a siege against a hero with some skills: ./stage skills TheOne Boost 5; without a level they have three") {
    int level = 3;
    std::vector<SkillList> learned;
    for (const std::string& word : words) {
        const auto skill = MemberNamed<SkillList>(word);
        const auto number = ParseWhole(word);
        if (skill) learned.push_back(*skill);
        if (number) level = std::clamp(*number, 1, 5);
        if (!skill && !number) Log::Warning(word, " is no skill");
    }
    const std::vector<std::string> arms{"SMG", "2"};
    Stage::Find("fight")->fill(world, arms);
    PlayerHealth::Instance()->isInvincibleForever = true;
    for (const SkillList skill : learned) SkillManager::Instance()->ApplySkillToLevel(skill, level);
}
