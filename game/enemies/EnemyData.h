#pragma once
#include "engine/scene/Object.h"
#include "game/enemies/looks/BloodDecalController.h"

struct EnemyStats;

/// What kind of enemy its object is, as its prefab says.
class EnemyData : public Component {
public:
    const EnemyStats* enemyStats = nullptr;
    bool isBoss = false;
    bool isElite = false;
    bool isEventZombie = false;  // came with a special event, and goes with it
    bool canBeStunned = true;
    bool canPlayDeathAnimation = false;  // else he bursts at once
    bool forcePlayDeathAnimWhenAirborne = true;
    float invulnerableDurationAfterSpawn = 0.4f;  // seconds
    BloodColorType bloodColorType = BloodColorType::Green;
    float deathEffectScaleMulti = 1.5f;

    bool IsSpecial() const { return isBoss || isElite; }
};
