#pragma once
#include "engine/World.h"
#include "game/GameScene.h"
#include "game/enemies/EnemyState.h"
#include "game/enemies/UpdateManager.h"
#include "game/player/PlayerController.h"
#include "game/player/PlayerHealth.h"
#include "game/run/ChapterController.h"
#include "game/run/EnemyObjectPoolManager.h"
#include "game/run/WaveClock.h"
#include "game/run/town/Arena.h"
#include "tests/BareRun.h"

/// A real run, on a bare floor: the given wave has just begun.
class RealRun : public World {
public:
    PlayerController& hero = GameScene::Build();
    ChapterController& chapters = *ChapterController::Instance();
    EnemyObjectPoolManager& pools = *EnemyObjectPoolManager::Instance();
    WaveClock& clock = *WaveClock::Instance();

    explicit RealRun(int wave, uint64_t seed = 1) : World(seed) {
        Arena::BuildFloor({400, 400}).SetActive(true);
        Begin(wave);
    }
    explicit RealRun(const SpawnCommand& wave) {
        Arena::BuildFloor({400, 400}).SetActive(true);
        PlayOnly(wave);
        Begin(1);
    }
    void Begin(int wave) {
        chapters.StartRun(wave);
        while (!chapters.IsWaveActive()) Frame();
    }
    void EndWave() {
        clock.ForceEndWave();
        while (chapters.IsWaveActive()) Frame();
    }
    /// How many of them are switched on.
    template <class Kind>
    int Count() const {
        int count = 0;
        scene.ForEach<Kind>([&](Kind& one) { count += one.object.IsActive(); });
        return count;
    }
    int EnemiesInPlay() const { return Count<EnemyState>(); }
    /// Whoever waits to appear, or is there already.
    int Expected() const { return UpdateManager::AliveEnemyCount(); }
    void LetNobodyDie() const { PlayerHealth::Instance()->ActiveImmunityForDuration(1000); }
};
