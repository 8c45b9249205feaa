#include "game/devtools/training/TrainingSettings.h"

#include <algorithm>

#include "game/player/StatConfig.h"

namespace {
constexpr float Shortest = 5, Longest = 3600;  // seconds
constexpr float Most = 1'000'000;              // health and damage
constexpr float Fastest = 100;                 // times as fast as usual

/// Of the hero, whatever he takes or buys.
float MostHealth() {
    const auto& stats = StatConfig::Shipped().stats;
    const auto health = std::ranges::find(stats, StatType::MaxHP, &StatDefinition::statType);
    return health != stats.end() ? health->maxLimit : Most;
}
}  // namespace

void TrainingSettings::KeepWithinBounds() {
    using Quantity = decltype(SpawnCommand::spawnQuantity);
    using Distance = decltype(SpawnCommand::spawnDistance);
    waveDuration = std::clamp(waveDuration, Shortest, Longest);
    spawnQuantity = std::clamp(spawnQuantity, Quantity::lowest, Quantity::highest);
    spawnDistance = std::clamp(spawnDistance, float(Distance::lowest), float(Distance::highest));
    for (float* seconds : {&spawnIntervalMin, &spawnIntervalMax}) *seconds = std::clamp(*seconds, 0.0f, Longest);
    if (spawnIntervalMin > spawnIntervalMax) std::swap(spawnIntervalMin, spawnIntervalMax);
    for (float* number : {&enemyHP_Override, &enemyDamage_Override}) *number = std::clamp(*number, 0.0f, Most);
    playerHP_Override = std::clamp(playerHP_Override, 0.0f, MostHealth());
    enemySpeed_Override = std::clamp(enemySpeed_Override, 0.0f, Fastest);
    enemySize = std::clamp(enemySize, 0.2f, 5.0f);
    crowdRadius = std::clamp(crowdRadius, 0.5f, 4.0f);
    for (float* push : {&crowdPush, &crowdMaxPush}) *push = std::clamp(*push, 0.5f, 5.0f);
}
