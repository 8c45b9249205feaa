#include "game/core/PoolableVFXSpawner.h"

#include "game/core/EffectPoolingManager.h"
#include "game/core/MiniPoolableObject.h"

void PoolableVFXSpawner::OnCreate() {
    auto* poolable = Get<MiniPoolableObject>();
    if (poolable) poolable->onSpawnVFXBeforeDeactive.emplace_back([this] { SpawnMyVFX(); });
}

void PoolableVFXSpawner::SpawnMyVFX() const {
    EffectPoolingManager::Show(EffectPool::acid_Red_Projectile_HitEffectPool, transform.Position());
}
