#pragma once
#include "game/core/Singleton.h"

class Csv;

/// Changes the enemies' numbers to those of the published table, if there is one, or of a shipped one that a designer
/// has just saved.
class EnemyStatsUpdater : public Singleton<EnemyStatsUpdater> {
public:
    void ReloadEnemyStatsRuntime();
    /// Changes only what the table has cells for.
    static void ApplyCSVToStats(const Csv& table);

    void OnCreate() override;

private:
    /// Those that ship were read when the game began.
    void Load(const char* shipped = "");
};
