#include "game/events/sky/MeteorRainManager.h"

#include <algorithm>

#include "engine/core/Random.h"
#include "game/core/EventManager.h"
#include "game/core/GroundRaycaster.h"
#include "game/events/SpecialEventController.h"
#include "game/events/lava/EventOnMapHandler.h"
#include "game/events/sky/Drift.h"
#include "game/events/sky/MeteorProjectile.h"
#include "game/events/sky/SkyColours.h"
#include "game/player/PlayerController.h"
#include "game/run/ChapterController.h"
#include "game/ui/CameraInGameController.h"
#include "game/ui/SoundController.h"
#include "game/ui/run/GamePlayUIHandler.h"

namespace {
constexpr const char* Title = "The Falling Sky";
constexpr const char* FieldOfViewKey = "MeteorRain";
constexpr float Turning = 1.2f;  // seconds that view and air take

int Phase() {
    const auto* run = ChapterController::Instance();
    return run ? std::max(int(run->currentWaveSpawnCommand.phaseID), 1) : 1;
}
}  // namespace

void MeteorRainManager::OnCreate() {
    Singleton::OnCreate();
    using enum EventName;
    EventManager::RegisterEvent(EventName::OnWaveStart, {this, &MeteorRainManager::OnWaveStart});
    EventManager::RegisterEvent(onWaveEnd, {this, &MeteorRainManager::OnWaveEnd});
    EventManager::RegisterEvent(onChapterEndOrRestartRun, {this, &MeteorRainManager::ResetRun});
    meteorRain_Pool.emplace(MeteorProjectile::Kind(), MostMeteors, MostMeteors, &object);
    Object& sparks = object.CreateChild("Embers");
    sparks.SetActive(false);
    embers = sparks.Add<Drift>(Drift::Of::Embers);
}

// --- When ---

void MeteorRainManager::OnWaveStart() {
    constexpr int StartAfterWave = 4;
    constexpr float ChancePerPhase[] = {0.03f, 0.05f, 0.07f, 0.09f};
    const auto* run = ChapterController::Instance();
    if (!run || run->isEventPlaying || hasTriggeredThisRun) return;
    if (run->currentWave <= StartAfterWave || run->isBossWave) return;
    if (EventOnMapHandler::IsLavaThere()) return;  // on an island nobody could get out of their way
    // A great rock, or the way to a treasure, is enough to look out for.
    const auto event = run->EventOfWave();
    if (event == InGameSpecialEvents::Meteor_Strike || event == InGameSpecialEvents::Find_The_Treasure) return;
    const int phase = std::min(Phase(), int(std::size(ChancePerPhase)));
    if (Random::Game().Chance(ChancePerPhase[phase - 1])) Begin();
}

void MeteorRainManager::Begin() {
    hasTriggeredThisRun = true;
    StopRoutine(rainRoutine);
    rainRoutine = StartRoutine(Rain());
}

/// One that hasn't begun by then may still come in another wave.
void MeteorRainManager::OnWaveEnd() {
    if (isRaining) {
        SpecialEventController::ShowEventCompletePopUp(Title, "Survivor Success");
    } else if (rainRoutine.IsRunning()) {
        hasTriggeredThisRun = false;
    }
    StopRain();
}

void MeteorRainManager::ResetRun() {
    hasTriggeredThisRun = false;
    StopAllRoutines();
    StopRain();
    meteorRain_Pool->ReturnAll();
}

void MeteorRainManager::StopRain() {
    StopRoutine(rainRoutine);
    if (!std::exchange(isRaining, false)) return;
    CameraInGameController::ClearEventFOV(FieldOfViewKey, Turning);
    air.Lift();
    embers->Set(false);
}

// --- The rain ---

Routine MeteorRainManager::Rain() {
    constexpr float Silence = 10, WiderView = 6;
    co_await Seconds(Silence);
    isRaining = true;
    const float draw = Random::Game().Value();
    currentVariant = draw <= 0.05f  ? MeteorRainVariant::Variant2
                     : draw <= 0.3f ? MeteorRainVariant::Variant1
                                    : MeteorRainVariant::Normal;
    GamePlayUIHandler::ActiveAnyMessage(Title);
    SoundController::PlaySoundEffect(GeneralSFXType::WarningHit);
    CameraInGameController::SetEventFOV(FieldOfViewKey, WiderView, Turning);
    air = SkyColours::Shipped().meteors.Lay(Turning);
    embers->Set(true);

    const int level = Phase();
    const float pause = std::max(1 - 0.1f * float(level), 0.5f);
    for (;;) {
        co_await StartRoutine(Pattern(level));  // goes on to its end when the rain stops
        co_await Seconds(pause);
    }
}

Routine MeteorRainManager::Pattern(int level) {
    constexpr float SpawnRadius = 15, OnHisHead = 0.15f;
    Random& chance = Random::Game();
    const int count = chance.Whole(2, 4) + 2 * level;
    for (int i = 0; i < count; i++) {
        const auto* hero = PlayerController::Instance();
        if (!hero) co_return;
        const Vec3 middle = hero->transform.Position();
        const Vec2 away = chance.InsideCircle(SpawnRadius + 0.5f * float(level));
        SpawnSingleMeteor(middle + Vec3(away.x, 0, away.y));
        if (chance.Chance(OnHisHead)) SpawnSingleMeteor(middle);
        co_await Seconds(chance.Range(0.05f, 0.2f));
    }
}

void MeteorRainManager::SpawnSingleMeteor(const Vec3& point) {
    constexpr float Clearance = 2, AboveGround = 0.1f;
    Vec3 spot;
    const bool isFree = GroundRaycaster::TryGetGroundPositionWithClearance(
        point, Clearance, spot, {.rayHeight = 10, .searchStep = 7, .maxRings = 6});
    Object* meteor = meteorRain_Pool->Get(isFree ? spot + Up * AboveGround : point);
    if (!meteor) return;
    Random& chance = Random::Game();
    const bool isLarge = currentVariant == MeteorRainVariant::Variant1 && chance.Chance(0.1f);
    const bool isFast = currentVariant == MeteorRainVariant::Variant2 && chance.Chance(0.05f);
    MeteorProjectile::Rock rock;
    if (isLarge) rock.size = chance.Range(1.5f, 2);
    if (isFast) {
        rock.untilImpact /= 2;
        rock.fall /= 2;
    }
    meteor->Get<MeteorProjectile>()->Fall(rock);
}
