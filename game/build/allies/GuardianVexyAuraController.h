#pragma once
#include <array>

#include "engine/scene/Object.h"

class ModelRenderer;
class ParticleSystem;

/// Vexy flies around the hero and hurts everyone within her circle. With more of her it grows wider and hurts more.
class GuardianVexyAuraController : public Component {
public:
    static constexpr float tickInterval = 0.2f;
    static constexpr float baseRadius = 2.5f;
    static constexpr float baseDamage = 4, upgradedBaseDamage = 10;  // of each copy in a tick

    /// Below the hero's items, switched off.
    static Object& Build(Object& parent);

    void OnCreate() override;
    void OnPhysicsStep() override;
    void OnUpdate() override;

private:
    Ref<Object> vfxTransform;  // as wide as the field
    Ref<ModelRenderer> vexy;
    std::array<Ref<ParticleSystem>, 16> hitVfxPool;  // used in turn
    size_t currentVfxIndex = 0;

    int normalStackCount = 0, upgradedStackCount = 0;
    float timer = 0, currentRadius = baseRadius;

    void OnNormalUpdateStack(float copies);
    void OnNormalDeactive() { OnNormalUpdateStack(0); }
    void OnUpgradedUpdateStack(float copies);
    void OnUpgradedDeactive() { OnUpgradedUpdateStack(0); }
    void UpdateField();
    void HurtEnemies();
    void ShowHit(const Vec3& place);
};
