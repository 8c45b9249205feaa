#pragma once
#include "game/bosses/SkillExecutorBase.h"

/// Big Thirteen charges, makes it rain, smashes and leaps.
class SkillExecutor_Boss01 : public SkillExecutorBase {
public:
    SkillExecutor_Boss01();

    /// Whoever is far away is run down or jumped at, whatever he had in mind.
    void PlaySkill(std::string_view skillID) override;
    void OnCreate() override;
};
