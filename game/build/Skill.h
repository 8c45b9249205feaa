#pragma once
#include <string>
#include <vector>

#include "engine/scene/Ref.h"
#include "game/build/StatChange.h"

enum class SkillList : int;

/// What one level of a skill brings: its row in data/skills.csv.
struct SkillLevelData : EffectValues {
    std::string description;  // with the numbers in their places
    std::vector<StatChange> changes;
};

/// What the hero can learn in a run, level by level. This one changes his numbers by what its table says; skills that
/// do more derive from it and stand in game/build/skills/.
class Skill : public Mortal {
public:
    SkillList skillNameEnum{};
    std::string name;  // of the asset
    std::string skill_Name;
    std::string skill_Sprite;  // the model whose portrait shows it
    std::vector<SkillLevelData> levels;

    bool isActive = false;
    bool isMaxLevel = false;
    int currentLevel = 0;  // the place of the level that comes next; stays at the last one

    ~Skill() override = default;

    /// The true level: how many have been taken.
    int AppliedTimes() const;
    /// The level that is being applied, or comes next.
    const SkillLevelData& GetCurrentLevelData() const;

    /// One level more.
    void Take();
    /// As if never taken.
    void Reset();

protected:
    /// Applies the level at `currentLevel`, before the counter moves.
    virtual void ApplyEffect();
    int NewLevel() const { return currentLevel + 1; }  // that is being applied, from 1
    /// Takes back whatever the skill changed in this run.
    virtual void RemoveAllEffects();
};
