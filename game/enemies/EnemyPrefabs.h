#pragma once
#include "game/core/Enums.h"
#include "game/core/Prefab.h"

/// How each kind of enemy is built: one object with all his components, switched off.
namespace EnemyPrefabs {
Object& Build(ZombiesNameEnum kind);
inline Prefab Of(ZombiesNameEnum kind) {
    return {std::string(NameOf(kind)), [kind]() -> Object& { return Build(kind); }};
}
}  // namespace EnemyPrefabs
