#pragma once
#include <optional>
#include <vector>

#include "engine/core/Record.h"
#include "game/core/Enums.h"

enum class ZombiesNameEnum : int;

/// How those who come together are placed around the hero.
NAMED_ENUM(SpawnShape, Edge_Circle, Group_Circle, Edge_Square, Group_Square, Left_Line, Right_Line, Up_Line, Down_Line,
           Random_Line)

/// One stream of enemies in a wave: a row of the chapter's table of waves, whose cells stand in this order.
struct SpawnCommand {
    Within<int, 1, 1000> waveNumber = 1;
    Within<float, 0, 119> waveDuration = 0;  // seconds; the clock of a longer wave would lose the run
    float hordeStart = 0, hordeDuration = 0;
    float spawnIntervalMin = 0, spawnIntervalMax = 0;  // seconds between two groups
    Within<int, 0, 1000> spawnQuantity = 0;            // in a group
    int spawnMax = 0;                                  // sent in the whole wave; the living don't count
    Within<float, 0, 1000> spawnDistance = 0;          // metres from the hero
    std::vector<SpawnShape> spawnShapes;
    std::vector<ZombiesNameEnum> zombieTypeEnum;
    float hpRatio = 1, speedRatio = 1, attackRatio = 1;
    float materialPerKill = 1, expPerKill = 1;
    float phaseID = 0;
    float phaseBase = 20;  // experience for the first of the higher levels
    std::vector<ZombiesNameEnum> threatEnemyTypeEnum;
    Within<int, 0, 1000> threatEnemyAliveMax = 0;
    std::vector<ZombiesNameEnum> mutatedEnemyTypeEnum;  // the first one comes

    RECORD(waveNumber, waveDuration, hordeStart, hordeDuration, spawnIntervalMin, spawnIntervalMax, spawnQuantity,
           spawnMax, spawnDistance, spawnShapes, zombieTypeEnum, hpRatio, speedRatio, attackRatio, materialPerKill,
           expPerKill, phaseID, phaseBase, threatEnemyTypeEnum, threatEnemyAliveMax, mutatedEnemyTypeEnum)

    int spawnedTotal = 0;  // in this wave

    bool HasHorde() const { return hordeDuration > 0; }
    bool HasThreatEnemy() const { return !threatEnemyTypeEnum.empty() && threatEnemyAliveMax > 0; }
    bool HasMutatedEnemy() const { return !mutatedEnemyTypeEnum.empty(); }

    SpawnShape GetRandomShape() const;
    ZombiesNameEnum GetRandomZombieType() const;
    ZombiesNameEnum GetRandomThreatEnemyType() const;
    float GetRandomInterval() const;
};
