#pragma once
#include "game/weapons/guns/Weapon.h"

/// Shoots arrows to all sides. Evolved, every tenth shot calls down a rain of them that sweeps ahead of the hero.
class CrossBow : public Weapon {
public:
    void Shoot() override;

private:
    int shotCounter = 0;  // since the last rain
};
