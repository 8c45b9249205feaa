#include "game/run/WaveSpawner.h"

#include <algorithm>

#include "engine/time/Time.h"
#include "game/core/EventManager.h"
#include "game/enemies/UpdateManager.h"
#include "game/enemies/ZombiesNameEnum.h"
#include "game/player/Hero.h"
#include "game/run/ChapterController.h"
#include "game/run/EnemyObjectPoolManager.h"
#include "game/ui/SoundController.h"
#include "game/ui/lessons/TutorialHandler.h"
#include "game/ui/run/GamePlayUIHandler.h"

namespace {
/// While an event plays or the wave is paused, its time stands still.
bool IsHeld() {
    const auto& run = *ChapterController::Instance();
    return run.isEventPlaying || run.isWavePaused || TutorialHandler::AwaitsFirstMove();
}

/// The time of a row, and when its next group comes.
struct Rhythm {
    float elapsed = 0, nextInterval;

    explicit Rhythm(const SpawnCommand& row) : nextInterval(row.GetRandomInterval()) {}

    /// Whether a group is due in this frame.
    bool Step(const SpawnCommand& row) {
        if (IsHeld() || Time::Delta() == 0) return false;
        elapsed += Time::Delta();
        nextInterval -= Time::Delta();
        if (nextInterval > 0) return false;
        nextInterval = row.GetRandomInterval();
        return true;
    }
};

int GroupSize(const SpawnCommand& row, int available) {
    const float wished = RoundToEven(float(row.spawnQuantity) * ChapterController::HordeSpawnQuantityMultiplier);
    return std::min(std::max(int(wished), 1), available);
}

ZombiesNameEnum FirstOrdinary(const SpawnCommand& row) {
    const auto kind = std::ranges::find_if(row.zombieTypeEnum, [](auto one) { return one != ZombiesNameEnum::ELITE; });
    return kind == row.zombieTypeEnum.end() ? ZombiesNameEnum::Melee_Zombie_Green : *kind;
}

Formation AroundHero(const SpawnCommand& row, int count) {
    constexpr float SearchHeight = 2;  // whatever roof he stands on
    const Vec3 hero = Hero::Place();
    return {.shape = row.GetRandomShape(),
            .center = ChapterController::isCheating_APK ? hero : Flat(hero) + Up * SearchHeight,
            .count = count,
            .distance = row.spawnDistance,
            .spacing = ChapterController::Instance()->Config().monsterSpacing};
}
}  // namespace

void WaveSpawner::OnCreate() {
    SetHordeRules(false);
    EventManager::RegisterEvent(EventName::OnSpecialEventTrigger, {this, &WaveSpawner::CallOffHorde});
}

void WaveSpawner::Play(const std::vector<SpawnCommand>& rows, bool hasElite) {
    Stop();
    isEliteWave = hasElite;
    for (const SpawnCommand& row : rows) {
        StartRoutine(HandleSpawnCommand(row));
        if (row.HasThreatEnemy()) StartRoutine(HandleThreatEnemySpawnCommand(row));
    }
}

void WaveSpawner::Stop() {
    StopAllRoutines();
    EndHorde();
    threats.Reset();
    isEliteWave = hasSpawnedElite = hasHordeBegun = hasHordeEnded = false;
}

// --- Streams ---

Routine WaveSpawner::HandleSpawnCommand(SpawnCommand row) {
    constexpr float EliteFrom = 5, EliteDistance = 40;
    for (Rhythm rhythm(row); rhythm.elapsed < row.waveDuration;) {
        co_await NextFrame();
        const bool isDue = rhythm.Step(row);
        if (IsHeld()) continue;
        if (rhythm.elapsed >= EliteFrom && isEliteWave && !hasSpawnedElite) SpawnElite(EliteDistance);
        HandleHordeTiming(row, rhythm.elapsed);
        if (isDue && row.spawnedTotal < row.spawnMax) TrySpawnEnemy(row);
    }
}

Routine WaveSpawner::HandleThreatEnemySpawnCommand(SpawnCommand row) {
    for (Rhythm rhythm(row); rhythm.elapsed < row.waveDuration;) {
        co_await NextFrame();
        if (rhythm.Step(row)) TrySpawnThreatEnemy(row);
    }
}

void WaveSpawner::TrySpawnEnemy(SpawnCommand& row) {
    SoundController::PlaySoundEffect(GeneralSFXType::EnemySpawn);
    ZombiesNameEnum kind = row.GetRandomZombieType();
    if (kind == ZombiesNameEnum::ELITE) {
        if (!hasSpawnedElite) {
            if (SpawnElite(row.spawnDistance)) row.spawnedTotal++;
            return;
        }
        kind = FirstOrdinary(row);
    }
    const int count = GroupSize(row, UpdateManager::GetAvailableEnemySlots());
    if (count > 0 && EnemyObjectPoolManager::Instance()->TryToSpawnEnemy(kind, AroundHero(row, count))) {
        row.spawnedTotal = std::min(row.spawnedTotal + count, row.spawnMax);
    }
}

void WaveSpawner::TrySpawnThreatEnemy(const SpawnCommand& row) {
    const int count = GroupSize(row, threats.GetAvailableSlots(row.threatEnemyAliveMax));
    if (count < 1) return;
    const ZombiesNameEnum kind = row.GetRandomThreatEnemyType();
    SoundController::PlaySoundEffect(GeneralSFXType::EnemySpawn);
    EnemyObjectPoolManager::Instance()->TryToSpawnEnemy(kind, AroundHero(row, count), false,
                                                        [this](Object& enemy) { threats.Register(enemy); });
}

bool WaveSpawner::SpawnElite(float distance) {
    hasSpawnedElite = true;
    return EnemyObjectPoolManager::Instance()->TrySpawnElite(Hero::Place(), distance);
}

// --- The horde ---

void WaveSpawner::CallOffHorde() {
    hasHordeBegun = hasHordeEnded = true;
    EndHorde();
}

/// The first row whose time has come begins it, and the first whose time is over ends it.
void WaveSpawner::HandleHordeTiming(const SpawnCommand& row, float elapsed) {
    if (!row.HasHorde()) return;
    if (!hasHordeBegun && elapsed >= row.hordeStart) {
        hasHordeBegun = true;
        StartHorde();
    }
    if (hasHordeBegun && !hasHordeEnded && elapsed >= row.hordeStart + row.hordeDuration) {
        hasHordeEnded = true;
        EndHorde();
    }
}

/// More, faster and smaller ones, who are weaker and pour over each other.
void WaveSpawner::SetHordeRules(bool isHorde) {
    using Run = ChapterController;
    Run::HordeSpeedMultiplier = Run::HordeSpawnQuantityMultiplier = isHorde ? 1.5f : 1;
    Run::HordeHPMultiplier = Run::HordeDamageMultiplier = isHorde ? 0.5f : 1;
    Run::hordeSizeMultiplier = isHorde ? 0.85f : 1;
    Run::AllowEnemyClimbingEnemy = isHorde;
}

void WaveSpawner::StartHorde() {
    if (isHordeActive) return;
    isHordeActive = true;
    SetHordeRules(true);
    const auto& run = *ChapterController::Instance();
    const bool isLast = run.currentWave + 1 == run.Config().bossWave;
    isLast ? GamePlayUIHandler::ActiveHordeRage_Message() : GamePlayUIHandler::ActiveIncomingHorde_Message();
    SoundController::PlaySoundEffect(GeneralSFXType::HordeIncoming);
    EventManager::TriggerEvent(EventName::onHordeStart);
}

void WaveSpawner::EndHorde() {
    if (!isHordeActive) return;
    isHordeActive = false;
    SetHordeRules(false);
    EventManager::TriggerEvent(EventName::onHordeEnd);
}
