#include "game/events/SpecialEventController.h"

#include "engine/core/Log.h"
#include "game/core/EventManager.h"
#include "game/run/ChapterController.h"
#include "game/ui/SoundController.h"
#include "game/ui/run/GamePlayUIHandler.h"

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
