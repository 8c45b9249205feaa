#pragma once
#include "game/core/Singleton.h"

class Object;

/// Turns the loadout in the save, up to two weapons in each hand, into weapons that are switched on.
class GameManager : public Singleton<GameManager> {
public:
    bool isTrainingRoom = false;  // designers try things out: see game/devtools/training/

    /// All weapons of both hands, switched off, below their holders.
    static void BuildWeapons(Object& hero);

    void RemoveGun(bool isLeftHand, int slotIndex);
    void SetUpActiveGuns();

    void OnCreate() override;
};
