#include "game/enemies/states/EnemyTeleportState.h"

#include "game/enemies/UpdateManager.h"
#include "game/enemies/controllers/HunterController.h"
#include "game/player/states/EntityStateMachine.h"

void EnemyTeleportState::Enter(float) {
    timer = 0;
    enemy.StartWarningFlash();
    enemy.Rigidbody.Stop();
}

void EnemyTeleportState::HandleInput() {
    constexpr float Blend = 0.05f;
    timer += UpdateManager::TickTime();
    if (timer < teleportChargeTime) return;
    enemy.TeleportToOppositeSide();
    enemy.StateMachine->ChangeState(*enemy.MoveState, Blend);
}
