#pragma once
#include "game/core/Enums.h"
#include "game/core/Singleton.h"

class WeaponSelectPanel;

/// Lets the player choose the weapon with which he begins, and leads from there into the run.
class WeaponSelectHandler : public Singleton<WeaponSelectHandler> {
public:
    ProjectileType latestWeaponSelected_Index = ProjectileType::Pistol;
    Callback<void(WeaponSelectPanel&)> onOpened;  // another way into the run may be added

    /// Shows the screen, with the weapon that was chosen last.
    void HandleWeaponSelectInitialCheck();
    /// The player's way into a run. His very first one begins without this screen.
    void LoadLevel();
    void Close();
    /// Writes what he begins with into the save: the chosen weapon, and nothing of the last run.
    void GetPowerAndActiveGuns();

    void OnCreate() override;

private:
    bool isLeaving = false;  // into a run
    Ref<WeaponSelectPanel> panel;

    void Choose(int weapon);
    void ShowInfo();
    void GoBack();
};
