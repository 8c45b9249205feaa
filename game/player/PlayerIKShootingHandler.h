#pragma once
#include "game/core/Singleton.h"

/// Aims the hero's two guns. So far it only knows whether he holds them.
class PlayerIKShootingHandler : public Singleton<PlayerIKShootingHandler> {
public:
    double rotationCheckDelayUntil = 0;   // game time up to which he isn't turned towards a target
    bool isInvincibleStarActive = false;  // the star runs, or a chest is opened: he shows no guns
    bool holdsWeapons = true;

    void ToggleWeaponAndIK(bool status) { holdsWeapons = status; }
    void DeactivateIKAndWeaponsForClimbing() { ToggleWeaponAndIK(false); }
    void ReactivateIKAndWeaponsAfterClimbing() { ToggleWeaponAndIK(true); }
};
