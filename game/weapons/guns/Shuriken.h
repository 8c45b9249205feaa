#pragma once
#include "game/weapons/guns/Weapon.h"

/// Throws stars one after another; evolved, a fan of large ones.
class Shuriken : public Weapon {
public:
    void Shoot() override;
    void CancelShooting() override;

private:
    /// Where a throw began: its stars follow each other, however he turns meanwhile.
    struct Stance {
        Vec3 from, ahead, right;
    };
    RoutineHandle throwing;
    bool isFiringEvolution = false;

    Stance TakeStance() const;
    void FlickWrist();
    Routine Throw(Stance stance);
    Routine ThrowFan(Stance stance);
};
