#include "game/Rooms.h"
#include "game/events/NavigationHandler.h"
#include "game/run/AirStrike.h"
#include "game/run/ChapterController.h"
#include "game/run/EnemyObjectPoolManager.h"
#include "game/run/EnemyStatsUpdater.h"
#include "game/run/MutatedEnemyManager.h"
#include "game/run/ResumeUnfinishGameHandler.h"
#include "game/run/RunAnalytics.h"
#include "game/run/WaveClock.h"
#include "game/run/WaveSpawner.h"
#include "game/run/town/SetInActivePlane.h"

void Rooms::Run(Object& managers) {
    managers.Add<WaveSpawner>();
    managers.Add<ChapterController>();
    managers.Add<WaveClock>();
    managers.Add<AirStrike>();
    managers.Add<RunAnalytics>();
    managers.Add<ResumeUnfinishGameHandler>();
    managers.Add<MutatedEnemyManager>();
    Object& enemies = managers.CreateChild("Enemies");
    enemies.Add<EnemyObjectPoolManager>();
    enemies.SetActive(true);
    managers.Add<EnemyStatsUpdater>();
    managers.Add<NavigationHandler>();
    SetInActivePlane::Build().SetActive(true);
}
