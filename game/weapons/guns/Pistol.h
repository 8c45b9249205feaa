#pragma once
#include "game/weapons/guns/Weapon.h"

/// Plain and true. Evolved, each of three shots is richer than the last, and then time waits for a charged one.
class Pistol : public Weapon {
public:
    void Shoot() override;
    void PlayShootSound() override;
    void CancelShooting() override;
    void OnUpdate() override;

private:
    int evolutionStep = 0;  // extra bullets of the next shot; after the last comes the charged one
    float evoCooldownTimer = 0;
    bool isCharging = false;

    void FireRow(int count);
    Routine ShootCharged();
};
