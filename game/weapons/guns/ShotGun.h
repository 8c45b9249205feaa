#pragma once
#include "game/weapons/guns/Weapon.h"

/// Fires a fan of pellets; one shot in ten is a strong one. Evolved, it keeps a shield over the hero.
class ShotGun : public Weapon {
public:
    void Shoot() override;
    void OnEnable() override;
};
