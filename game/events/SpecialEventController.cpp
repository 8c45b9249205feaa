#include "game/events/SpecialEventController.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "game/core/EventManager.h"
#include "game/events/sky/StepDayNightCycle.h"
#include "game/run/ChapterController.h"
#include "game/ui/SoundController.h"
#include "game/ui/run/GamePlayUIHandler.h"

void SpecialEventController::OnCreate() {
    Singleton::OnCreate();
    EventManager::RegisterEvent(EventName::onWaveEnd, {this, &SpecialEventController::RollForEverDark});
    EventManager::RegisterEvent(EventName::onChapterEndOrRestartRun, {this, &SpecialEventController::BeginRun});
}

/// Neither a boss nor the wave before him is fought in the dark. The run counts the coming wave already.
void SpecialEventController::RollForEverDark() {
    const auto* run = ChapterController::Instance();
    auto* sky = StepDayNightCycle::Instance();
    if (!run || !sky || ChapterController::IsTraining() || hasTriggeredEverDarkThisChapter ||
        run->currentWave < everDarkMinWave)
        return;
    const int untilBoss = run->Config().bossWave - run->currentWave;
    if (untilBoss == 0 || untilBoss == 1) return;
    if (!Random::Game().Chance(everDarkProbability)) return;
    hasTriggeredEverDarkThisChapter = true;
    sky->TriggerEverDarkAtWaveEnd();
}

void SpecialEventController::ActiveEvent(InGameSpecialEvents eventType) {
    currentActiveEvent = eventType;
    const auto event = allEvents.find(eventType);
    if (event == allEvents.end() || !event->second) {
        return Log::Warning(*this, "there is no event ", NameOf(eventType));
    }
    event->second->Begin();
}

void SpecialEventController::DeActiveEvent(InGameSpecialEvents eventType) {
    const auto event = allEvents.find(eventType);
    if (event != allEvents.end() && event->second) event->second->End();
}

void SpecialEventController::Finish(const Outcome& outcome) {
    SoundController::PlaySoundEffect(GeneralSFXType::WaveEnd);
    if (outcome.isWon) SoundController::PlaySoundEffect(GeneralSFXType::MultiKill);
    if (auto* run = ChapterController::Instance()) run->isEventPlaying = false;
    EventManager::TriggerEvent(EventName::OnSpecialEventFinished);
    if (outcome.isWon) ShowEventCompletePopUp(outcome.name, outcome.description, outcome.icon);
    SoundController::SetStatusEventMusic(false);
    SoundController::SetStatusMainInGameMusic(true);
    EventManager::TriggerEvent(EventName::onObjectOnMapAppear);
}

void SpecialEventController::ShowEventCompletePopUp(std::string_view eventName, std::string_view eventDescription,
                                                    std::string_view eventIcon) {
    GamePlayUIHandler::ActiveEventComplete_Message(eventName, eventDescription, eventIcon);
}
