#include "game/run/SpawnTable.h"

#include "game/enemies/ZombiesNameEnum.h"
#include "game/run/ChapterConfig.h"
#include "game/run/PlacedTable.h"

SpawnTable ParseSpawnTable(const Csv& table, const ChapterConfig& chapter) {
    constexpr int WithAttackRatio = 18;  // older tables have a column less
    PlacedTable<SpawnCommand> streams(table);
    streams.needed = WithAttackRatio;
    for (const ArchetypeEntry& entry : chapter.archetypeEntries) {
        std::string& kinds = streams.groups[std::string(NameOf(entry.archetype))];
        for (const ZombiesNameEnum kind : entry.enemies)
            kinds += (kinds.empty() ? "" : "|") + std::string(NameOf(kind));
    }
    if (streams.Width() < WithAttackRatio) {
        streams.Drop("attackRatio");
        streams.needed--;
    }
    SpawnTable waves;
    for (SpawnCommand& stream : streams.Rows()) waves[stream.waveNumber].push_back(std::move(stream));
    return waves;
}
