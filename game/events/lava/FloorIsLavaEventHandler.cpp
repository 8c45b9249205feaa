#include "game/events/lava/FloorIsLavaEventHandler.h"

#include "engine/core/Random.h"
#include "engine/scene/Scene.h"
#include "game/core/CustomYields.h"
#include "game/core/EventManager.h"
#include "game/events/NavigationHandler.h"
#include "game/events/SpecialEventController.h"
#include "game/events/lava/EventOnMapHandler.h"
#include "game/events/lava/UnstablePlatform.h"
#include "game/player/EnvironmentScanHandler.h"
#include "game/player/PlayerController.h"
#include "game/ui/CameraInGameController.h"
#include "game/ui/SoundController.h"
#include "game/ui/run/GamePlayUIHandler.h"

void FloorIsLavaEventHandler::OnCreate() {
    EventManager::RegisterEvent(EventName::OnWaveStart, {this, &FloorIsLavaEventHandler::OnWaveStart});
    EventManager::RegisterEvent(EventName::onWaveEnd, {this, &FloorIsLavaEventHandler::OnWaveEnd});
    EventManager::RegisterEvent(EventName::onChapterEndOrRestartRun, {this, &FloorIsLavaEventHandler::End});
}

void FloorIsLavaEventHandler::Begin() {
    End();
    phase = Phase::SeekingHighGround;
    delayingShop = StartRoutine(HoldShopBack());
    activeLavaRoutine = StartRoutine(ActiveFloorIsLavaCallBack());
}

Routine FloorIsLavaEventHandler::HoldShopBack() {
    constexpr float Pause = 0.5f;
    for (;;) {
        EventManager::TriggerEvent(EventName::onExternalCauseNeedToDelayEndWaveHappened);
        co_await CustomYields::Get(Pause);
    }
}

Routine FloorIsLavaEventHandler::ActiveFloorIsLavaCallBack() {
    constexpr float Praise = 3, Moment = 0.2f, Shown = 2.5f, Announced = 1.5f, ArrowUntil = 2;
    co_await CustomYields::Get(Praise);  // for the wave that he has survived
    auto& scan = *EnvironmentScanHandler::Instance();
    auto& hero = *PlayerController::Instance();
    Object* island = scan.CheckEventTypeAndHandleAction();
    if (!island) {
        End();
        co_return;
    }
    co_await CustomYields::Get(Moment);
    hero.HoldForEvent(island);
    CameraInGameController::FocusDefaultCameraForDuration(*island, Shown);
    NavigationHandler::TriggerTarget(island, ArrowUntil);
    GamePlayUIHandler::ActiveAnyMessage("Find High Ground!");
    co_await CustomYields::Get(Shown);
    hero.IsHeldByEvent = false;
    for (; !scan.IsReached(); co_await NextFrame()) {
        if (scan.IsLeftBehind()) NavigationHandler::TriggerTarget(scan.CheckEventTypeAndHandleAction(), ArrowUntil);
    }

    TriggerLavaEvent();
    CameraInGameController::TriggerFollowTarget_FrontView(hero.object, Announced, 0);
    GamePlayUIHandler::ActiveAnyMessage("Lava Is Rising!");
    SoundController::PlaySoundEffect(GeneralSFXType::WarningHit);
    co_await CustomYields::Get(Announced);
    StopRoutine(delayingShop);
}

void FloorIsLavaEventHandler::TriggerLavaEvent() {
    phase = Phase::LavaAnnounced;
    EventManager::TriggerEvent(EventName::OnSpecialEventTrigger);
    EventOnMapHandler::Instance()->Rise();
    PlayerController::Instance()->HoldForEvent();
    EnvironmentScanHandler::Instance()->TriggerVFXAndClear();
}

void FloorIsLavaEventHandler::OnWaveStart() {
    if (phase != Phase::LavaAnnounced) return;
    phase = Phase::LavaWave;
    PlayerController::Instance()->IsHeldByEvent = false;
    leading = StartRoutine(LeadOutOfLava());
    SpecialEventController::Instance()->isUnstablePlatformVariantActive = Random::Game().Chance(unstableChance);
}

/// Whoever falls in, or feels his island shake, is shown the next one.
Routine FloorIsLavaEventHandler::LeadOutOfLava() {
    constexpr float Pause = 0.2f;
    const auto& hero = *PlayerController::Instance();
    for (;; co_await CustomYields::Get(Pause)) {
        const UnstablePlatform* platform = UnstablePlatform::UnderHero();
        const bool isSafe = EventOnMapHandler::DepthAt(hero.transform.Position()) == 0;
        const bool isLost = platform ? platform->IsGivingWay() : !isSafe && hero.IsGrounded;
        if (isLost) {
            const Object* here = platform ? &platform->object : nullptr;
            LeadTo(EnvironmentScanHandler::Instance()->FindNextShore(here));
        } else if (isSafe && hero.IsGrounded) {
            LeadTo(nullptr);
        }
    }
}

void FloorIsLavaEventHandler::LeadTo(Object* next) {
    constexpr float ArrowUntil = 2;
    if (shore != next) NavigationHandler::ClearTarget(shore);
    shore = next;
    NavigationHandler::TriggerTarget(next, ArrowUntil);
}

void FloorIsLavaEventHandler::OnWaveEnd() {
    if (phase != Phase::LavaWave) return;
    End();
    SpecialEventController::Finish({.name = "Floor Is Lava", .icon = "lava_crust"});
}

void FloorIsLavaEventHandler::End() {
    if (phase == Phase::Over) return;
    phase = Phase::Over;
    StopRoutine(delayingShop);
    StopRoutine(leading);
    SpecialEventController::Instance()->isUnstablePlatformVariantActive = false;
    if (auto* hero = PlayerController::Instance()) {
        hero->IsHeldByEvent = false;
        hero->ClearCurrentUnstablePlatform();
    }
    object.scene.ForEach<UnstablePlatform>([](UnstablePlatform& platform) { platform.ResetPlatform(); });
    EventOnMapHandler::Instance()->StopCurrentEvent();
    EnvironmentScanHandler::Instance()->ClearTargetObj();
    LeadTo(nullptr);
    StopRoutine(activeLavaRoutine);
}
