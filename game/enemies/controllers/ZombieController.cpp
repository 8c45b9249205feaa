#include "game/enemies/controllers/ZombieController.h"

#include "game/enemies/EnemyHerald.h"
#include "game/enemies/attacks/ZombieAbilityAnimatorEventHandler.h"
#include "game/enemies/states/DogMoveState.h"

namespace {
constexpr float Blend = 0.05f;
}

void ZombieController::OnCreate() {
    constexpr float DogsPatience = 0.35f;
    HunterController::OnCreate();
    if (isDogEnemy) attack.exitStateDuration = DogsPatience;
}

void ZombieController::OnEnable() {
    HunterController::OnEnable();
    chaseTimer = 0;
}

std::unique_ptr<EnemyMoveState> ZombieController::MakeMoveState() {
    if (isDogEnemy) return std::make_unique<DogMoveState>(*this);
    return HunterController::MakeMoveState();
}

void ZombieController::Attack() {
    chaseTimer = 0;
    Enter(attack, Blend);
    abilities->activeskill_FB.Play();
}

void ZombieController::Hunt(float passed) {
    if (!canTeleportAttack || !EnemyHerald::Rules().canTeleport) return;
    const float away = Length(delta);
    chaseTimer = away > minDistanceToTeleport && away < maxDistanceToTeleport ? chaseTimer + passed : 0;
    if (chaseTimer < chaseTimeBeforeTeleport) return;
    chaseTimer = 0;
    Enter(teleport, Blend);
}
