#pragma once
#include "game/bosses/BossController.h"

/// What a boss does for a while. Each is made once and entered anew for every use; the time that passes is his own.
class SkillState {
public:
    explicit SkillState(BossController& boss, float duration = 0) : boss(boss), duration(duration) {}
    virtual ~SkillState() = default;

    virtual bool IsComplete() const { return timer >= duration; }
    virtual void Enter() { timer = 0; }
    virtual void Update(float passed) { timer += passed; }
    virtual void PhysicsUpdate(float /*passed*/) {}
    /// However it ends: over, or cut off.
    virtual void Exit() {}

protected:
    BossController& boss;
    const float duration;  // seconds
    float timer = 0;
};
