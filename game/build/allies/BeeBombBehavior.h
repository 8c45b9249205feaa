#pragma once
#include "engine/scene/Object.h"

class ParticleSystem;

/// Hangs below a bee until she drops it. Then it lies where it falls, blinks faster and faster, and takes a share of
/// everyone's health around it.
class BeeBombBehavior : public Component {
public:
    float explosionRadius = 2;
    float maxHPDamagePercentage = 0.1f;
    float knockbackForce = 2;
    float delayBeforeExplosion = 2;  // seconds from the drop
    Ref<ParticleSystem> beforeExplode_VFX;

    /// Switched off; the bullet manager's pool builds it.
    static Object& Build();

    void DropBomb();

    void OnEnable() override;
    void OnDisable() override;

private:
    Routine Burn();
    void Explode();
};
