#include "game/bosses/BossStandIn.h"

#include "game/core/EventManager.h"
#include "game/enemies/EnemyData.h"
#include "game/enemies/EnemyState.h"
#include "game/ui/CameraInGameController.h"
#include "game/ui/GamePlayUIHandler.h"
#include "game/ui/SoundController.h"

namespace {
constexpr float Growing = 0.5f, Showing = 3;
}  // namespace

void BossStandIn::OnEnable() {
    Get<EnemyData>()->invulnerableDurationAfterSpawn = Growing + Showing;
    Get<EnemyState>()->isHarmless = true;
    StartRoutine(Enter());
}

Routine BossStandIn::Enter() {
    co_await Seconds(Growing);
    EventManager::TriggerEvent(EventName::onBossAppear);
    CameraInGameController::ActiveBossAppearCamera(
        object, {.firstDelay = 0, .secondDelay = 0.6f, .thirdDelay = 1.9f, .forthDelay = Showing - 2.5f});
    GamePlayUIHandler::ActiveAnyMessage_RedMessage("Incoming <color=#FAFF77>Boss");
    SoundController::PlaySoundEffect(GeneralSFXType::BossIncoming);
    co_await Seconds(Showing);
    Get<EnemyState>()->isHarmless = false;
    EventManager::TriggerEvent(EventName::onBossIntroDone_ReleasePlayer);
}
