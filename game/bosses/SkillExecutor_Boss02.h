#pragma once
#include "game/bosses/SkillExecutorBase.h"

/// Prima Fuoco spins fire, blows burning kisses, explodes and conducts a rain of meteors.
class SkillExecutor_Boss02 : public SkillExecutorBase {
public:
    SkillExecutor_Boss02();

    void OnCreate() override;
};
