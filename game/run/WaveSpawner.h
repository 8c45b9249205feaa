#pragma once
#include "engine/scene/Object.h"
#include "game/run/Formation.h"
#include "game/run/ThreatEnemyManager.h"

/// Sends in a wave. Each row of its table is a stream of its own; together they bring at most one horde and one elite.
/// A special event that clears the arena takes the place of the horde.
class WaveSpawner : public Component {
public:
    /// From now on; the streams of an earlier wave end.
    void Play(const std::vector<SpawnCommand>& rows, bool hasElite);
    /// Nothing is left of the wave, nor of its horde.
    void Stop();
    void StartHorde();
    void EndHorde();

    void OnCreate() override;

private:
    bool isEliteWave = false, hasSpawnedElite = false;
    bool isHordeActive = false, hasHordeBegun = false, hasHordeEnded = false;
    ThreatEnemyManager threats;

    Routine HandleSpawnCommand(SpawnCommand row);
    Routine HandleThreatEnemySpawnCommand(SpawnCommand row);

    void TrySpawnEnemy(SpawnCommand& row);
    void TrySpawnThreatEnemy(const SpawnCommand& row);
    bool SpawnElite(float distance);

    void CallOffHorde();
    void HandleHordeTiming(const SpawnCommand& row, float elapsed);
    static void SetHordeRules(bool isHorde);
};
