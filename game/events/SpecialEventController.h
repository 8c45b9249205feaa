#pragma once
#include <map>
#include <string_view>

#include "game/core/Enums.h"
#include "game/core/Singleton.h"
#include "game/events/SpecialEvent.h"

/// Begins and ends the special event of a run, and remembers which one it is. So far nobody asks for one.
class SpecialEventController : public Singleton<SpecialEventController> {
public:
    std::map<InGameSpecialEvents, Ref<SpecialEvent>> allEvents;
    InGameSpecialEvents currentActiveEvent = InGameSpecialEvents::Void_Rift;
    bool isUnstablePlatformVariantActive = false;  // blocks sink under the hero

    void ActiveEvent(InGameSpecialEvents eventType);
    void DeActiveEvent(InGameSpecialEvents eventType);
    InGameSpecialEvents GetCurrentActiveEvents() const { return currentActiveEvent; }

    /// "Mission Completed!", with what it was; the icon is a model.
    static void ShowEventCompletePopUp(std::string_view eventName, std::string_view eventDescription,
                                       std::string_view eventIcon = {});
};
