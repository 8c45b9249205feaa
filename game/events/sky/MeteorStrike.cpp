#include "game/events/sky/MeteorStrike.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/tween/Tween.h"
#include "engine/visuals/ParticleSystem.h"
#include "game/core/EventManager.h"
#include "game/core/ScreenShakeController.h"
#include "game/events/LightPillar.h"
#include "game/events/SpecialEventController.h"
#include "game/events/StreetSearch.h"
#include "game/events/sky/MeteorProjectile.h"
#include "game/player/PlayerHealth.h"
#include "game/run/ChapterController.h"
#include "game/shop/loot/SpecialLootTable.h"
#include "game/ui/CameraInGameController.h"
#include "game/ui/SoundController.h"
#include "game/ui/run/GamePlayUIHandler.h"

void MeteorStrike::OnCreate() {
    constexpr Color Danger{1, 0.25f, 0.1f, 1};
    EventManager::RegisterEvent(EventName::onWaveEnd, {this, &MeteorStrike::End});
    EventManager::RegisterEvent(EventName::onChapterEndOrRestartRun, {this, &MeteorStrike::End});
    Object& rock = MeteorProjectile::Kind().Build();
    rock.SetParent(&object);
    meteor = rock.Get<MeteorProjectile>();
    meteor->onImpact = [this] { Hit(); };
    Object& light = object.CreateChild("Pillar");
    light.SetActive(false);
    pillar = light.Add<LightPillar>(Danger);
}

void MeteorStrike::Begin() {
    if (search.IsRunning() || meteor->object.IsActive() || !ChapterController::Instance()->IsWaveActive()) return;
    End();
    search = StartRoutine(Aim());
}

Routine MeteorStrike::Aim() {
    const StreetSearch::Wish beside{
        .radius = 15, .nearest = 12, .clearance = 2, .firstAngle = Random::Game().Range(0, 360)};
    for (StreetSearch places(beside); !places.IsOver(); co_await NextFrame()) {
        if (const auto place = places.Try()) co_return Warn(*place);
    }
    Log::Warning(*this, "found no place to fall on");
}

void MeteorStrike::Warn(const Vec3& place) {
    ChapterController::Instance()->hasTriggeredEventThisRun = true;
    meteor->transform.SetPosition(place);
    meteor->object.SetActive(true);
    meteor->Fall({.size = 3, .untilImpact = 9, .fall = 1, .shareOfHealth = 0.5f});
    pillar->transform.SetPosition(place);
    pillar->object.SetActive(true);
    GamePlayUIHandler::ActiveAnyMessage_RedMessage("Meteor Strike!");
    SoundController::PlaySoundEffect(GeneralSFXType::WarningHit);
}

void MeteorStrike::Hit() {
    const Vec3 place = meteor->transform.Position();
    const bool isWon = PlayerHealth::Instance()->isAlive;
    pillar->object.SetActive(false);
    CameraInGameController::PlayExplosionFovPunch(33, 42, 0.5f);
    ScreenShakeController::ActiveScreenShake(ScreenShakeType::HeavyImpact);
    crater = Object::Create("Crater");
    crater->Add<ParticleSystem>("crater");
    crater->transform.SetPosition(place);
    crater->SetActive(true);
    SpecialEventController::Finish({.isWon = isWon, .name = "Meteor Strike", .icon = "meteor"});
    if (isWon) SpecialLootTable::SpawnSpecialLootBox(false, place);
}

void MeteorStrike::End() {
    constexpr float Fades = 1;
    StopRoutine(search);
    meteor->object.SetActive(false);
    pillar->object.SetActive(false);
    if (!crater) return;
    auto& smoke = *crater->Get<ParticleSystem>();
    Tween::To(smoke, smoke.tint.a, 0, Fades).OnComplete([&smoke] { smoke.object.Destroy(); });
    crater = nullptr;
}
