#pragma once
#include "game/weapons/guns/Weapon.h"

class GuardianBehavior;

/// Aims at nobody: it keeps a ring of guardians circling the hero. Evolved, the ring is full and breathes.
class Guardian : public Weapon {
public:
    void Shoot() override { FillRing(); }
    void PlayShootSound() override {}  // only new guardians are heard
    void CalculateWeaponAttribute() override;

    void OnCreate() override;
    void OnDisable() override;

private:
    std::vector<GuardianBehavior*> activeGuardians;

    size_t RingSize() const;
    void FillRing();
    bool SpawnGuardian();
    static void ShareRing();
};
