#pragma once
#include "engine/core/Math.h"

/// Blasts that hurt whoever stands around.
namespace Explosions {
/// Hurts at most ten enemies at once.
void TriggerExplosion(const Vec3& explodePos, float radius, float DMG);
/// The shock wave around the hero whenever he gains a level.
void ActiveExplosionWhenLevelUp();
/// The blast of a car or another prop.
void ActiveExplosionForInteractableObject(const Vec3& explosionPos);
/// Spares bosses and elites.
void ExplodeWhenPlayerRevive(const Vec3& explosionPos, float radius, float damage);
}  // namespace Explosions
