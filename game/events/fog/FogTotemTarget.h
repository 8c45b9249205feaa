#pragma once
#include <vector>

#include "engine/core/Callback.h"
#include "game/core/ITakeDamage.h"
#include "game/enemies/EnemyControllerBase.h"

/// Holds the fog together until it is broken. The hero's weapons aim at it like at an enemy, and whatever they do to
/// it, each hit breaks off a piece.
class FogTotemTarget : public EnemyControllerBase, public ITakeDamage {
public:
    int coinReward = 6;
    float punchScale = 0.15f, punchDuration = 0.15f;
    float hitCooldown = 0.08f;  // seconds: a volley is one hit
    Callback<void()> onDestroyed;

    /// One that takes so many hits.
    static FogTotemTarget& Build(int hits);

    bool IsAlive() const override { return isAlive; }
    void TakeDamage(const Blow& blow) override;
    void TakeDamageAndSpawnBullet(const Blow& blow) override { TakeDamage(blow); }
    void TakePoisonDamage(const Blow& blow, const Poison&) override { TakeDamage(blow); }
    void TakeBurnDamage(const Blow& blow, const Burn&) override { TakeDamage(blow); }
    Vec3 GetWorldPos() const override { return transform.Position(); }
    float GetMaxHP() const override { return float(pieces.size()); }

    void OnEnable() override;
    void OnDisable() override;

private:
    std::vector<Object*> pieces;  // the lowest first
    size_t hits = 0;
    double lastHitTime = -1;

    void BreakOff(Object& piece) const;
    void DestroyTotem();
};
