#pragma once
#include "engine/scene/Object.h"
#include "game/core/Enums.h"

class ModelRenderer;
class ParticleSystem;

/// What a weapon shows in the hand: its model, plain or evolved, the glow of its tier, and the flash before its barrel.
class WeaponLook : public Component {
public:
    explicit WeaponLook(ProjectileType type);

    void Dress(int tier, bool isEvolved);
    /// A blade has none.
    void FlashMuzzle(bool isSpecial) const;

private:
    const ProjectileType type;
    ModelRenderer& renderer;
    Object* muzzle = nullptr;
    ParticleSystem *flash = nullptr, *specialFlash = nullptr, *evolvedFlash = nullptr;
    ParticleSystem* usualFlash = nullptr;  // one of them

    void BuildMuzzle();
};
