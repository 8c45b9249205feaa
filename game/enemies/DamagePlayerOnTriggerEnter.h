#pragma once
#include "engine/scene/Object.h"

class Collider;

/// A box on an enemy that hurts the hero when it touches him: a charging body, a rolling one. It dies with the enemy.
class DamagePlayerOnTriggerEnter : public Component {
public:
    bool canPlayVFXAndSFXWhenHitOthers = false;
    bool canAddForceToPlayerOrEnvironment = false;  // throws him aside
    bool canHurtWhileHeld = true;                   // also while time is stopped for him

    /// Adds one below an enemy who is still switched off: a box, or a ball.
    static DamagePlayerOnTriggerEnter& AddTo(Object& enemy, const Vec3& center, const Vec3& size);
    static DamagePlayerOnTriggerEnter& AddTo(Object& enemy, const Vec3& center, float radius);

    void OnEnable() override;
    void OnDisable() override;
    void OnTriggerEnter(Collider& other) override;

private:
    void HandleDeath();
};
