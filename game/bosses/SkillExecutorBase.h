#pragma once
#include <map>
#include <memory>

#include "game/bosses/BossSpawnState.h"
#include "game/bosses/StepSkillState.h"

/// What a boss can do, and what he does at the moment: his table says in which steps, his states what happens in them.
class SkillExecutorBase : public Component {
public:
    const SkillTable allSkills;

    bool IsBusy() const { return currentState; }
    /// Begins a skill in place of the one before. One that isn't in the table leaves him idle.
    virtual void PlaySkill(std::string_view skillID);
    void ExitCurrentSkill();

    void OnCreate() override;
    void OnUpdate() override;
    void OnPhysicsStep() override;

protected:
    SkillExecutorBase(const std::string& skillData_CSV, const BossSpawnState::Shots& entrance)
        : allSkills(CSVLoader::LoadSkills(skillData_CSV)), entrance(entrance) {}

    /// The first of its steps needs the keyword in its name, or he only idles.
    template <class State = StepSkillState>
    void AddAbility(const std::string& skillID, std::string_view keyword, const StepSkillState::Course& course);

private:
    const BossSpawnState::Shots entrance;
    BossController* boss = nullptr;
    std::map<std::string, std::unique_ptr<SkillState>, std::less<>> states;
    SkillState* currentState = nullptr;

    const std::vector<SkillStep>* StepsOf(std::string_view skillID) const;
    bool Fits(const std::string& skillID, std::string_view keyword) const;
    std::unique_ptr<SkillState> Idle(std::string clip) const;
};

template <class State>
void SkillExecutorBase::AddAbility(const std::string& skillID, std::string_view keyword,
                                   const StepSkillState::Course& course) {
    const std::vector<SkillStep>* steps = StepsOf(skillID);
    if (!steps) return;
    states[skillID] = Fits(skillID, keyword) ? std::make_unique<State>(*boss, *steps, course) : Idle("Idle");
}
