#pragma once
#include "engine/files/Csv.h"
#include "game/core/Singleton.h"

/// Changes the weapons' numbers in the GameDataContainer to those of the published table, if there is one, or of a
/// shipped one that a designer has just saved.
class WeaponStatsCSVLoader : public Singleton<WeaponStatsCSVLoader> {
public:
    void LoadWeaponStatsCSV();
    /// Changes only what the table has cells for.
    static void ParseAndApplyCSV(Csv table);

    void OnStart() override { Load(); }

private:
    /// Those that ship were read when the game began.
    void Load(const char* shipped = "");
};
