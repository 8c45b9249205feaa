#pragma once
#include "game/core/Enums.h"
#include "game/core/Prefab.h"

/// How each kind of enemy is built: one object with all his components, switched off.
namespace EnemyPrefabs {
/// Elites and bosses differ from chapter to chapter.
Object& Build(ZombiesNameEnum kind, int chapter = 1);
inline Prefab Of(ZombiesNameEnum kind, int chapter = 1) {
    return {std::string(NameOf(kind)), [=]() -> Object& { return Build(kind, chapter); }};
}
}  // namespace EnemyPrefabs
