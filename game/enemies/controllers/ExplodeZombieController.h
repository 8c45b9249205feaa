#pragma once
#include "game/enemies/controllers/HunterController.h"
#include "game/enemies/states/EnemyExplodeStates.h"

/// Burns already: runs at the hero, blinks faster and faster, and goes off.
class ExplodeZombieController : public HunterController {
protected:
    void Attack() override;

private:
    EnemySelfExplodeAttackState attack{*this};
};
