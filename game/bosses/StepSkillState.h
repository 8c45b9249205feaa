#pragma once
#include "game/bosses/CSVLoader.h"
#include "game/bosses/SkillState.h"

/// An ability that goes through its steps, each with the clip of its name, and then perhaps through all of them again.
class StepSkillState : public SkillState {
public:
    struct Course {
        float comboChance = 0, comboDelay = 0;  // of another round, and seconds until it begins
        int mostCombos = 1;
        bool standsFirm = true;  // else physics moves him
        float turnSpeed = 0;     // degrees a second, towards the hero
        /// He turns in steps that have this word in their names.
        std::string_view turnsWhile = "Channeling";
    };

    StepSkillState(BossController& boss, const std::vector<SkillStep>& phases, const Course& course)
        : SkillState(boss), phases(phases), course(course) {}

    bool IsComplete() const override { return isStateFinished; }
    void Enter() override;
    void Update(float passed) override;
    void Exit() override;

protected:
    const std::vector<SkillStep>& phases;

    /// Whether the name of the step has this word in it.
    bool IsIn(std::string_view word) const;
    /// From the beginning to the step with this word.
    float SecondsUntil(std::string_view word) const;
    virtual void BeginStep() {}
    virtual void During(float /*passed*/) {}

private:
    const Course course;
    size_t currentPhaseIndex = 0;
    int combos = 0;
    bool isWaitingForCombo = false, isStateFinished = false;

    void Begin(size_t phase);
    void EndStep();
};
