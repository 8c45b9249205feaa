#pragma once
#include "game/weapons/guns/Weapon.h"

/// Plain and true. Evolved, each shot of three is richer than the last, and the fourth is a charged one that time waits
/// for.
class Pistol : public Weapon {
public:
    void Shoot() override;
};
