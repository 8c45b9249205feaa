#pragma once
#include "engine/scene/Object.h"

/// Leaves a splash of acid where a pooled enemy projectile ends.
class PoolableVFXSpawner : public Component {
public:
    void OnCreate() override;
    void SpawnMyVFX() const;
};
