#pragma once
#include "game/weapons/guns/Weapon.h"

/// Fires heavy bolts in a fan. Evolved, it falls into a gold rush now and then: whoever it hits may turn to gold.
class Blaster : public Weapon {
public:
    void Shoot() override;
    void OnUpdate() override;

private:
    double nextGoldRushRollTime = 0, nextSuckTime = 0;  // game time

    void StartGoldRush();
};
