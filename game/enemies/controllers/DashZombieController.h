#pragma once
#include "game/enemies/controllers/HunterController.h"
#include "game/enemies/states/EnemyDashAttackState.h"

/// Charges at the hero like a bull, if he stands on the same ground.
class DashZombieController : public HunterController {
public:
    DashZombieController() {
        restBetweenAttacks = 2.5f;
        canCompareYAxisToPlayer = true;
    }

protected:
    void Attack() override { Enter(dash, 0.15f); }

private:
    EnemyDashAttackState dash{*this};
};
