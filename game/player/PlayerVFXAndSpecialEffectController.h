#pragma once
#include "game/core/Singleton.h"

/// The effects around the hero. So far it only knows whether his trail is on.
class PlayerVFXAndSpecialEffectController : public Singleton<PlayerVFXAndSpecialEffectController> {
public:
    bool isTrailActive = false;

    void ActiveTrailWhenPlayerMove(bool status) { isTrailActive = status; }
    void PlayCircleBulletSpawnEffect() {}
    void PlayReviveVFX() {}
};
