#include "game/events/TreasureHunt.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/tween/Tween.h"
#include "engine/visuals/ModelRenderer.h"
#include "game/core/EffectPoolingManager.h"
#include "game/core/EventManager.h"
#include "game/events/HeldHero.h"
#include "game/events/LightPillar.h"
#include "game/events/NavigationHandler.h"
#include "game/events/SpecialEventController.h"
#include "game/events/StreetSearch.h"
#include "game/player/Hero.h"
#include "game/run/ChapterController.h"
#include "game/run/Entrance.h"
#include "game/shop/loot/SpecialLootTable.h"
#include "game/ui/CameraInGameController.h"
#include "game/ui/SoundController.h"
#include "game/ui/run/GamePlayUIHandler.h"

namespace {
constexpr float There = 1.2f, Shown = 1, Back = 1.2f;  // seconds

Object& Bury(const Vec3& place) {
    constexpr Color Gold{1, 0.72f, 0.2f, 1};
    Object& treasure = Object::Create("Treasure");
    treasure.transform.SetPose(place, Euler(0, Random::Looks().Range(0, 360), 0));
    treasure.Add<ModelRenderer>("treasure").outline = OutlineMode::AndSilhouette;
    treasure.Add<LightPillar>(Gold).radius = 1.4f;
    treasure.SetActive(true);
    return treasure;
}

/// The view is there as long as this lives, and then comes back.
struct Excursion {
    explicit Excursion(Object& there) { CameraInGameController::FocusDefaultCameraSmooth(there, There); }
    Excursion(const Excursion&) = delete;
    ~Excursion() { CameraInGameController::ResetDefaultCameraSmooth(Back); }
};
}  // namespace

void TreasureHunt::OnCreate() {
    EventManager::RegisterEvent(EventName::onWaveEnd, {this, &TreasureHunt::End});
    EventManager::RegisterEvent(EventName::onChapterEndOrRestartRun, {this, &TreasureHunt::End});
}

void TreasureHunt::Begin() {
    if (!IsUnderWay() && ChapterController::Instance()->IsWaveActive()) course = StartRoutine(Hunt());
}

Routine TreasureHunt::Hunt() {
    constexpr float ArrowUntil = 6, Reach = 2;
    const StreetSearch::Wish far{
        .radius = 50, .nearest = 42, .clearance = 2.5f, .firstAngle = Random::Game().Range(0, 360)};
    for (StreetSearch search(far); !search.IsOver() && !treasure; co_await NextFrame()) {
        if (const auto place = search.Try()) treasure = Bury(*place);
    }
    if (!treasure) {
        Log::Warning(*this, "found no place for a treasure");
        co_return;
    }
    {
        const HeldHero hero(*treasure);
        const Standstill others(There + Shown + Back);
        GamePlayUIHandler::ActiveAnyMessage("Find The Treasure!");
        {
            const Excursion view(*treasure);
            co_await Seconds(There + Shown);
        }
        co_await Seconds(Back);
    }
    NavigationHandler::TriggerTarget(treasure, ArrowUntil);
    while (Distance(Hero::Place(), treasure->transform.Position()) > Reach) co_await NextFrame();
    DigUp();
}

void TreasureHunt::DigUp() {
    const Vec3 place = treasure->transform.Position();
    ChapterController::Instance()->hasTriggeredEventThisRun = true;
    treasure->Destroy();
    treasure = nullptr;
    EffectPoolingManager::Show(EffectPool::chestHitExplosion_Effect_Pool, place);
    SpecialEventController::Finish({.name = "Find The Treasure", .icon = "treasure"});
    SpecialLootTable::SpawnSpecialLootBox(false, place);
}

/// It sinks, and nobody will ever know what was in it.
void TreasureHunt::End() {
    constexpr float Depth = 1.5f, Sinks = 1;
    StopRoutine(course);
    if (!treasure) return;
    auto& pillar = *treasure->Get<LightPillar>();
    Tween::To(pillar, pillar.height, 0, Sinks);
    Tween::MoveY(treasure->transform, -Depth, Sinks).SetEase(Ease::InQuad).OnComplete([sunk = treasure] {
        sunk->Destroy();
    });
    treasure = nullptr;
}
