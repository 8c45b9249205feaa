#include "game/run/StatsCalculator.h"

#include "game/enemies/EnemyData.h"
#include "game/enemies/EnemyHealth.h"
#include "game/enemies/EnemyState.h"
#include "game/enemies/EnemyStats.h"
#include "game/enemies/FlashHitEffect.h"
#include "game/player/PlayerStatsManager.h"
#include "game/run/ChapterController.h"

namespace {
const ChapterStatsConfig* CurrentChapter() {
    const auto* chapters = ChapterController::Instance();
    return chapters ? chapters->Stats() : nullptr;
}

const SpawnCommand& CurrentWave() {
    return ChapterController::Instance()->currentWaveSpawnCommand;
}
}  // namespace

void StatsCalculator::OnCreate() {
    data = Get<EnemyData>();
    state = Get<EnemyState>();
}

void StatsCalculator::OnDisable() {
    rawBaseHP = base_MaxHP_ThisWave = current_MaxHP_ThisWave = base_Dmg_ThisWave = current_MoveSpeed_ThisWave = 0;
}

float StatsCalculator::current_Dmg_ThisWave() const {
    return data->IsSpecial() ? base_Dmg_ThisWave : base_Dmg_ThisWave * ChapterController::HordeDamageMultiplier;
}

void StatsCalculator::GetChapterDataAndCalculateStats() {
    const ChapterStatsConfig* chapter = CurrentChapter();
    if (!chapter || state->isMutated) return;
    const EnemyStats& kind = *data->enemyStats;
    CalculateHealth(*chapter);
    if (data->isBoss) {
        base_Dmg_ThisWave = chapter->bossAttack;
    } else if (data->isElite) {
        base_Dmg_ThisWave = chapter->attack;
        current_MoveSpeed_ThisWave = kind.MoveSpeed;
    } else {
        base_Dmg_ThisWave = chapter->attack * CurrentWave().attackRatio * kind.AttackRatio;
        current_MoveSpeed_ThisWave = kind.MoveSpeed * CurrentWave().speedRatio;
    }
    Get<EnemyHealth>()->SetUpStartWaveValue(current_MaxHP_ThisWave);
}

void StatsCalculator::CalculateHealth(const ChapterStatsConfig& chapter) {
    constexpr float Glowing = 1.01f;
    if (data->IsSpecial()) {
        rawBaseHP = base_MaxHP_ThisWave = current_MaxHP_ThisWave = data->isBoss ? chapter.bossHP : chapter.eliteHP;
        return;
    }
    const auto* hero = PlayerStatsManager::Instance();
    const float multiplier = hero ? hero->globalEnemyHPMultiplier : 1;
    rawBaseHP = chapter.hpBased * CurrentWave().hpRatio * data->enemyStats->HPRatio;
    base_MaxHP_ThisWave = multiplier * rawBaseHP;
    current_MaxHP_ThisWave = base_MaxHP_ThisWave * ChapterController::HordeHPMultiplier;
    if (auto* flash = Get<FlashHitEffect>()) flash->SetAnathemaGlow(multiplier > Glowing);
}

void StatsCalculator::OnStatsUpgraded() {
    const ChapterStatsConfig* chapter = CurrentChapter();
    if (!chapter || !state->isAlive || state->isMutated) return;
    const float old = current_MaxHP_ThisWave;
    CalculateHealth(*chapter);
    ApplyScaledHP(old);
}

void StatsCalculator::OnHordeStateChanged() {
    if (!state->isAlive || state->isMutated || data->IsSpecial() || base_MaxHP_ThisWave <= 0) return;
    const float old = current_MaxHP_ThisWave;
    current_MaxHP_ThisWave = base_MaxHP_ThisWave * ChapterController::HordeHPMultiplier;
    ApplyScaledHP(old);
}

void StatsCalculator::ApplyScaledHP(float oldMaxHP) {
    const float ratio = oldMaxHP > 0 ? current_MaxHP_ThisWave / oldMaxHP : 1;
    state->maxHP = current_MaxHP_ThisWave;
    state->currentHP = Clamp(state->currentHP * ratio, 1, std::max(current_MaxHP_ThisWave, 1.0f));
}
