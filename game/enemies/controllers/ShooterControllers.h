#pragma once
#include "game/enemies/controllers/HunterController.h"
#include "game/enemies/states/EnemyRangeAttackState.h"

/// Shoots from afar, but only where the player can see him do it.
class ShooterController : public HunterController {
protected:
    bool IsInReach() const override;
};

/// Spits at the hero.
class MageZombieController : public ShooterController {
protected:
    void Attack() override { Enter(attack, 0.15f); }

private:
    EnemyRangeAttackState attack{*this};
};

/// Spits from one side, then from the other.
class RangeZombieAcid02Controller : public ShooterController {
protected:
    void Attack() override { Enter(attack, 0.15f); }

private:
    EnemyRangeAttackAndTeleportState attack{*this};
};

/// The elite of odd chapters: shoots in ever new patterns.
class EliteRangerController : public ShooterController {
public:
    EliteRangerController() { restBetweenAttacks = 2; }

    void OnEnable() override;

protected:
    void Attack() override { Enter(attack, 0.2f); }

private:
    EliteRangerAttackState attack{*this};
};
