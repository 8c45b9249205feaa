#include "game/enemies/controllers/ExplodeZombieController.h"

#include "game/enemies/looks/FlashHitEffect.h"

void ExplodeZombieController::Attack() {
    constexpr float Fuse = 1;  // seconds, as long as the clip
    Enter(attack, 0.3f);
    flash->StartExplosionFlash(Fuse);
}
