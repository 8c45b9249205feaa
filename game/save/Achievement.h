#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Record.h"
#include "game/core/Enums.h"

struct SaveGameClass;
enum class SkillList : int;

/// What saves call the goals.
NAMED_ENUM(AchievementType, Buy10ItemsOrWeapons, Deal500kDamage, Kill250kMonsters, Deal1mDamage, Complete50Waves,
           LoginBonus7Days, LoginBonus3Days, LoginBonus1Days, PlayerReachLevel3, PlayerReachLevel2, FirstRun,
           SecondSession, RunCount2, RunCount3, RunCount4, SessionCount, PlayerReachLevel5, PlayerReachLevel9,
           PlayerReachLevel10, Deal7_5mDamage, Kill65kMonsters, Deal15mDamage, Complete250Waves)

/// A lifetime goal that unlocks weapons, skills or home features.
struct Achievement {
    std::string id;
    AchievementType type = AchievementType::Buy10ItemsOrWeapons;
    int targetValue = 0;
    int currentValue = 0;  // of its counter, at the last check
    bool unlocked = false;
    bool hasShown = false;  // the player has seen its notice
    std::vector<ProjectileType> unlockGuns;
    std::vector<SkillList> unlockSkills;
    std::vector<FeatureUnlockableType> unlockFeatures;

    RECORD(id, type, targetValue, currentValue, unlocked, hasShown, unlockGuns, unlockSkills, unlockFeatures)

    /// The value of what this achievement counts.
    int CounterIn(const SaveGameClass& save) const;
    /// Takes the counter's value; at the target it unlocks, and gives its rewards at each check until its notice was
    /// seen.
    void AddProgress(int value, SaveGameClass& save);
    void ApplyRewards(SaveGameClass& save) const;

    /// As players read it.
    static std::string_view GetFeatureName(FeatureUnlockableType feature);

    bool operator==(const Achievement&) const = default;
};

/// For good, with a notice unless the player has seen one.
void UnlockWeapon(const std::string& achievement, ProjectileType weapon, SaveGameClass& save);

/// All achievements as a new player has them: data/achievements.csv.
std::vector<Achievement> AchievementDefinitions();
