#include "game/run/EnemyStatsUpdater.h"

#include "game/core/KeyedTable.h"
#include "game/core/OnlineTable.h"
#include "game/enemies/EnemyControllerBase.h"
#include "game/enemies/EnemyStats.h"
#include "game/enemies/ZombiesNameEnum.h"

void EnemyStatsUpdater::OnCreate() {
    Singleton::OnCreate();
    ReloadEnemyStatsRuntime();
}

void EnemyStatsUpdater::ReloadEnemyStatsRuntime() {
    StartRoutine(
        OnlineTables::Load({.title = "EnemyConfig", .address = OnlineTables::Settings().enemyConfig}, ApplyCSVToStats));
}

void EnemyStatsUpdater::ApplyCSVToStats(const Csv& table) {
    ApplyRows<ZombiesNameEnum>(table, "enemyName", [](ZombiesNameEnum kind) { return &EnemyStats::Of(kind); });
    if (const Scene* scene = Scene::Current()) {
        scene->ForEach<EnemyControllerBase>([](EnemyControllerBase& enemy) {
            if (enemy.object.IsActive()) enemy.RefreshAttackRange();
        });
    }
}
