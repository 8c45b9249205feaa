#pragma once
#include "engine/scene/Object.h"
#include "game/core/ITakeDamage.h"

class Collider;
class Weapon;

/// Takes hits for the hero. The twelfth bursts it: enemies are thrown back, three blades of light fly out, and for a
/// moment it is gone.
class ShotgunShieldBehavior : public Component, public ITakeDamage {
public:
    Ref<Weapon> ownerWeapon;

    /// Switched off; the bullet manager's pool builds it.
    static Object& Build();
    /// Unfolds, with all its strength.
    void Deploy();

    bool IsAlive() const override { return object.IsActive(); }
    void TakeDamage(const Blow&) override { Block(); }
    void TakeDamageAndSpawnBullet(const Blow&) override { Block(); }
    Vec3 GetWorldPos() const override { return transform.Position(); }
    float GetMaxHP() const override { return 999999; }

    void OnDisable() override;

private:
    Object* visual = nullptr;
    Collider* shape = nullptr;
    int blockCount = 0;
    bool isOnCooldown = false;

    void Block();
    void Burst();
    void PushEnemies();
    void FireBlades() const;
    void Rest();
    void SetThere(bool isThere);
};

/// Keeps the shield spinning over the hero's head; enabled while the shotgun beside it is evolved.
class ShotgunShieldManager : public Component {
public:
    float orbitSpeed = 45;  // degrees a second

    void OnCreate() override;
    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override;

private:
    Ref<ShotgunShieldBehavior> shield;
    float respawnTimer = 0;

    void FindShield();
    void Raise();
    void Lower();
};
