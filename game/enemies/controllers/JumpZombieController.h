#pragma once
#include "game/enemies/controllers/HunterController.h"
#include "game/enemies/states/EnemyJumpAttackState.h"

/// Leaps onto the hero from afar, also onto a roof.
class JumpZombieController : public HunterController {
protected:
    bool IsInReach() const override;
    void Attack() override { Enter(jump, 0.1f); }

private:
    EnemyJumpAttackState jump{*this};
};
