#pragma once
#include "game/core/Singleton.h"

/// The hero's own effects. So far there are none.
class PlayerVFXAndSpecialEffectController : public Singleton<PlayerVFXAndSpecialEffectController> {
public:
    void PlayCircleBulletSpawnEffect() {}
};
