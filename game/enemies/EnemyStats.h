#pragma once
#include <string>

#include "game/core/Enums.h"
#include "game/core/Layers.h"

/// The numbers of one kind of enemy.
struct EnemyStats {
    ZombiesNameEnum zombieEnum = ZombiesNameEnum::Melee_Zombie_Green;
    std::string enemyName = "Zombie King";
    float HPRatio = 1, AttackRatio = 1;
    float MoveSpeed = 10;
    float TurnSpeed = 1000;  // degrees per second
    float attackRange = 0.6f;
    float rayCastClimbingOffset = 0, RayCastCheckDistance = 0.6f;
    uint32_t EnvironmentLayer = Layer::Mask(Layer::Environment, Layer::MutualPlatform);
};
