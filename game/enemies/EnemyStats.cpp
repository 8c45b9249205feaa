#include "game/enemies/EnemyStats.h"

#include <vector>

#include "engine/scene/Scene.h"
#include "game/core/KeyedTable.h"
#include "game/enemies/ZombiesNameEnum.h"

namespace {
using Builds = std::vector<EnemyStats>;
using Kinds = std::array<Builds, CountOf<ZombiesNameEnum>>;

Kinds ReadShipped() {
    Kinds kinds;
    ApplyRows<ZombiesNameEnum>(Csv::Load("enemies.csv"), "enemyName", [&](ZombiesNameEnum kind) {
        return &kinds[size_t(kind)].emplace_back(EnemyStats{.zombieEnum = kind});
    });
    for (const ZombiesNameEnum kind : MembersOf<ZombiesNameEnum>) {
        if (kinds[size_t(kind)].empty()) kinds[size_t(kind)].push_back({.zombieEnum = kind});
    }
    return kinds;
}
}  // namespace

std::span<EnemyStats> EnemyStats::BuildsOf(ZombiesNameEnum kind) {
    static PerScene<Kinds> live(ReadShipped());
    return live.Get()[size_t(kind)];
}

EnemyStats& EnemyStats::Of(ZombiesNameEnum kind, int chapter) {
    const std::span<EnemyStats> builds = BuildsOf(kind);
    return builds[size_t(std::max(chapter - 1, 0)) % builds.size()];
}
