#include "game/run/SpawnCommand.h"

#include "engine/core/Random.h"
#include "game/enemies/ZombiesNameEnum.h"

namespace {
template <class T>
T OneOf(const std::vector<T>& list, T otherwise) {
    return list.empty() ? otherwise : list[size_t(Random::Game().Index(int(list.size())))];
}
}  // namespace

SpawnShape SpawnCommand::GetRandomShape() const {
    return OneOf(spawnShapes, SpawnShape::Random_Line);
}

ZombiesNameEnum SpawnCommand::GetRandomZombieType() const {
    return OneOf(zombieTypeEnum, ZombiesNameEnum::Melee_Zombie_Green);
}

ZombiesNameEnum SpawnCommand::GetRandomThreatEnemyType() const {
    return OneOf(threatEnemyTypeEnum, ZombiesNameEnum::Melee_Zombie_Green);
}

float SpawnCommand::GetRandomInterval() const {
    return Random::Game().Range(spawnIntervalMin, spawnIntervalMax);
}
