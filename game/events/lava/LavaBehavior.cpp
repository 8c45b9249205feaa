#include "game/events/lava/LavaBehavior.h"

#include "engine/time/Time.h"
#include "game/events/lava/EventOnMapHandler.h"
#include "game/player/PlayerHealth.h"

void LavaBehavior::OnPhysicsStep() {
    auto* hero = PlayerHealth::Instance();
    if (!hero || EventOnMapHandler::DepthAt(hero->GetWorldPos()) == 0) {
        stayTimer = damageTimer = 0;
        return;
    }
    stayTimer += Time::Delta();
    if (stayTimer < enterDelay) return;
    damageTimer += Time::Delta();
    if (damageTimer < damageInterval) return;
    damageTimer -= damageInterval;
    hero->TakeBurnDamage({.damage = hero->GetMaxHP() * damagePercent}, {});
}
