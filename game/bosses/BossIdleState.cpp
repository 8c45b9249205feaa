#include "game/bosses/BossIdleState.h"

#include "game/bosses/BossFSM.h"

void BossIdleState::Enter() {
    SkillState::Enter();
    isWalking = false;
    isWalking = WantsToWalk();
    ShowGait();
}

bool BossIdleState::WantsToWalk() const {
    constexpr float StopDistance = 2, ResumeDistance = 2.4f;
    return boss.Get<BossFSM>()->canWalkInIdle && Length(boss.WayToHero()) > (isWalking ? StopDistance : ResumeDistance);
}

void BossIdleState::Update(float passed) {
    constexpr float DegreesPerSecond = 300;
    SkillState::Update(passed);
    boss.TurnToHero(DegreesPerSecond * passed);
    const bool wasWalking = std::exchange(isWalking, WantsToWalk());
    if (isWalking != wasWalking) ShowGait();
}

void BossIdleState::PhysicsUpdate(float) {
    boss.Run(isWalking ? boss.Get<BossFSM>()->idleMoveSpeed : 0);
}

void BossIdleState::Exit() {
    boss.Run(0);
}
