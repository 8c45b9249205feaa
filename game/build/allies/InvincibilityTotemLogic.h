#pragma once
#include "engine/scene/Object.h"

class ParticleSystem;

/// Makes the hero immune for a moment when a hit has cost him health, and then has to rest.
class InvincibilityTotemLogic : public Component {
public:
    float currentCooldown = 25, cooldownTimer = 0;  // seconds it rests, and has rested
    Ref<ParticleSystem> invincibilityVFX;

    /// Below the hero's items, switched off.
    static Object& Build(Object& parent);

    void OnCreate() override;
    void OnEnable() override;
    void OnUpdate() override;

private:
    void UpdateStackCount(float copies);
    void OnTriggerInvincibility();
};
