#include "game/events/AngelBlessingHandler.h"

#include "game/core/EventManager.h"
#include "game/player/PlayerHealth.h"
#include "game/run/ChapterController.h"

void AngelBlessingHandler::OnCreate() {
    Singleton::OnCreate();
    EventManager::RegisterEvent(EventName::OnWaveStart, {this, &AngelBlessingHandler::CheckAllConditions});
    EventManager::RegisterEvent(EventName::onChapterEndOrRestartRun, {this, &AngelBlessingHandler::ResetRun});
}

void AngelBlessingHandler::CheckAllConditions() {
    constexpr float Wounded = 0.7f;  // share of his health
    auto& run = *ChapterController::Instance();
    auto* hero = PlayerHealth::Instance();
    if (run.isEventPlaying) return;
    currentWaveSpacing++;
    if (hero && hero->currentHP <= Wounded * hero->maxHP && currentWaveSpacing >= waveSpacingRequirement) {
        currentWaveSpacing = 0;
        hero->Heal_Percentage(1);
    }
    run.allEventIsDone = true;
}
