#pragma once
#include "game/weapons/blades/BladeWeapon.h"

/// Thrusts straight ahead; its copies are ghosts that fan out beside it. Evolved, it leaves a field of blades.
class Sword : public BladeWeapon {
public:
    void OnUpdate() override;
    void Turn(Blade& blade) override;

private:
    Start StartOf(int index, int count) override;
    Routine Fly(Blade& blade) override;
    Routine SwordEvolutionAreaRoutine(Vec3 place, Vec3 facing) const;
};
