#pragma once
#include "game/enemies/controllers/HunterController.h"
#include "game/enemies/states/EnemyRangeAttackState.h"

/// Spits at the hero from afar, but only where the player can see him do it.
class MageZombieController : public HunterController {
protected:
    bool IsInReach() const override { return isCurrentlyVisible && HunterController::IsInReach(); }
    void Attack() override { Enter(attack, 0.15f); }

private:
    EnemyRangeAttackState attack{*this};
};

/// Does so from one side, then from the other.
class RangeZombieAcid02Controller : public HunterController {
protected:
    bool IsInReach() const override { return isCurrentlyVisible && HunterController::IsInReach(); }
    void Attack() override { Enter(attack, 0.15f); }

private:
    EnemyRangeAttackAndTeleportState attack{*this};
};

/// The elite of odd chapters: shoots in ever new patterns.
class EliteRangerController : public HunterController {
public:
    EliteRangerController() { restBetweenAttacks = 2; }

    void OnEnable() override {
        HunterController::OnEnable();
        rested = 0;
    }

protected:
    bool IsInReach() const override { return isCurrentlyVisible && HunterController::IsInReach(); }
    void Attack() override { Enter(attack, 0.2f); }

private:
    EliteRangerAttackState attack{*this};
};
