#pragma once
#include "engine/core/Math.h"
#include "game/core/Layers.h"

class Component;
struct WeaponAttributes;

/// What every part of the fight shares: offsets, the test whether something can be seen, and explosions.
namespace Helper {
constexpr Vec3 playerSpawnOffSet{0, 3, 0};  // texts above the hero
constexpr Vec3 spawnPosOffSet{0, 0.5f, 0};  // texts and effects at somebody's feet
constexpr Vec3 smallOffSet{0, 0.05f, 0};    // effects that lie on the ground
constexpr uint32_t enemyLayers = Layer::Mask(Layer::Enemy);

/// Damage, drops, effects and texts happen only here: in view, or a little outside. Without any camera all is in view.
bool IsPositionOnScreen(const Vec3& position);

/// The weapon whose bullets a ring consists of.
void SetUpSMG(const WeaponAttributes* weaponData, int tier);
/// Eight bullets in all directions, whatever the quantity.
void SpawnCircleBullets(const Vec3& spawnPos, int quantity, bool isFromPlayer);

/// Hurts at most ten enemies at once.
void TriggerExplosion(const Vec3& explodePos, float radius, float DMG);
/// The shock wave around the hero whenever he gains a level.
void ActiveExplosionWhenLevelUp();
/// The blast of a car or another prop.
void ActiveExplosionForInteractableObject(const Vec3& explosionPos);
/// Spares bosses and elites.
void ExplodeWhenPlayerRevive(const Vec3& explosionPos, float radius, float damage);

/// Speeds game time up or slows it down over some real time.
void LerpTimeScale(Component& runner, float from, float to, float duration);
}  // namespace Helper
