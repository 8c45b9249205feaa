#include "game/events/SpecialEventController.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "game/core/Toast.h"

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

void SpecialEventController::ShowEventCompletePopUp(std::string_view eventName, std::string_view eventDescription,
                                                    std::string_view /*eventIcon*/) {
    Toast::Say(Text(eventName, ": ", eventDescription));
}
