#pragma once
#include <string>

#include "game/bosses/SkillState.h"

/// Between two abilities: he turns to the hero and walks towards him. It never ends by itself.
class BossIdleState : public SkillState {
public:
    BossIdleState(BossController& boss, std::string idle) : SkillState(boss), idle(std::move(idle)) {}

    bool IsComplete() const override { return false; }
    void Enter() override;
    void Update(float passed) override;
    void PhysicsUpdate(float passed) override;
    void Exit() override;

private:
    const std::string idle;  // the clip
    bool isWalking = false;

    bool WantsToWalk() const;
    void ShowGait() { boss.Show(isWalking ? "Walk" : idle); }
};
