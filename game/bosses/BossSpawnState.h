#pragma once
#include "game/bosses/SkillState.h"
#include "game/ui/CameraInGameController.h"

/// His entrance. Everybody watches, until it lets go of the hero and the fight begins.
class BossSpawnState : public SkillState {
public:
    using Shots = CameraInGameController::BossAppearance;

    BossSpawnState(BossController& boss, float duration, const Shots& shots)
        : SkillState(boss, duration), shots(shots) {}

    void Enter() override;
    void Update(float passed) override;
    void Exit() override;

private:
    const Shots shots;
    bool hasAppeared = false, hasReleasedPlayer = false;
    float sinceHold = 0;  // seconds

    void Appear();
    void HoldWeapons(float passed);
    void ReleasePlayer();
};
