#include "game/run/EnemyStatsUpdater.h"

#include <algorithm>
#include <array>

#include "game/core/KeyedTable.h"
#include "game/core/OnlineTable.h"
#include "game/enemies/EnemyStats.h"
#include "game/enemies/ZombiesNameEnum.h"
#include "game/run/StatsCalculator.h"

void EnemyStatsUpdater::OnCreate() {
    Singleton::OnCreate();
    Load();
}

void EnemyStatsUpdater::ReloadEnemyStatsRuntime() {
    Load("enemies.csv");
}

void EnemyStatsUpdater::Load(const char* shipped) {
    StartRoutine(OnlineTables::Load(
        {.title = "EnemyConfig", .address = OnlineTables::Settings().enemyConfig, .shipped = shipped},
        [](const Csv& table) {
            ApplyCSVToStats(table);
            return true;
        }));
}

/// Rows of one kind tell its builds apart, as in the shipped table; the last one is also for those that are left.
void EnemyStatsUpdater::ApplyCSVToStats(const Csv& table) {
    std::array<size_t, CountOf<ZombiesNameEnum>> rows{};
    ApplyRows<ZombiesNameEnum>(table, "enemyName", [&rows](ZombiesNameEnum kind) {
        const std::span<EnemyStats> builds = EnemyStats::BuildsOf(kind);
        return builds.subspan(std::min(rows[size_t(kind)]++, builds.size() - 1));
    });
    StatsCalculator::RefreshAll();
}
