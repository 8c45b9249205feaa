#pragma once
#include "engine/core/Math.h"
#include "game/core/Layers.h"

/// What every part of the fight shares: offsets, and the test whether something can be seen.
namespace Helper {
constexpr Vec3 playerSpawnOffSet{0, 3, 0};  // texts above the hero
constexpr Vec3 spawnPosOffSet{0, 0.5f, 0};  // texts and effects at somebody's feet
constexpr Vec3 smallOffSet{0, 0.05f, 0};    // effects that lie on the ground
constexpr uint32_t enemyLayers = Layer::Mask(Layer::Enemy);

/// Damage, drops, effects and texts happen only here: in view, or a little outside. Without any camera all is in view.
bool IsPositionOnScreen(const Vec3& position);
}  // namespace Helper
