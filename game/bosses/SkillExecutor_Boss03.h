#pragma once
#include "game/bosses/SkillExecutorBase.h"

/// Lord Bounce rolls from wall to wall, conjures poison, explodes and juggles bombs.
class SkillExecutor_Boss03 : public SkillExecutorBase {
public:
    SkillExecutor_Boss03();

    void OnCreate() override;
};
