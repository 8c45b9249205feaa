#include "game/run/StatsCalculator.h"

#include "game/enemies/EnemyData.h"
#include "game/enemies/EnemyState.h"
#include "game/enemies/EnemyStats.h"

// So far the first wave of the first chapter is all there is.
void StatsCalculator::GetChapterDataAndCalculateStats() {
    constexpr float BaseHealth = 24, BaseAttack = 4;
    const EnemyStats& kind = *Get<EnemyData>()->enemyStats;
    current_MaxHP_ThisWave = BaseHealth * kind.HPRatio;
    base_Dmg_ThisWave = BaseAttack * kind.AttackRatio;
    current_MoveSpeed_ThisWave = kind.MoveSpeed;
    auto& state = *Get<EnemyState>();
    state.maxHP = state.currentHP = current_MaxHP_ThisWave;
}
