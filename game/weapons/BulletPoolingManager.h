#pragma once
#include "game/core/Singleton.h"
#include "game/weapons/BulletCore.h"

/// Hands out everything that flies. So far it has nothing to give.
class BulletPoolingManager : public Singleton<BulletPoolingManager> {
public:
    /// Placed, but not switched on; there may be none.
    BulletCore* SpawnBullet(ProjectileType /*weapon*/, const Vec3& /*position*/) { return nullptr; }
    BulletCore* SpawnSubBullet(const Vec3& /*position*/) { return nullptr; }
};
