#include "game/run/SpawnTable.h"

#include "game/enemies/ZombiesNameEnum.h"
#include "game/run/town/PlacedTable.h"

SpawnTable ParseSpawnTable(const Csv& table) {
    constexpr int WithAttackRatio = 18;  // older tables have a column less
    PlacedTable<SpawnCommand> streams(table);
    streams.needed = WithAttackRatio;
    if (streams.Width() < WithAttackRatio) {
        streams.Drop("attackRatio");
        streams.needed--;
    }
    SpawnTable waves;
    for (SpawnCommand& stream : streams.Rows()) waves[stream.waveNumber].push_back(std::move(stream));
    return waves;
}
