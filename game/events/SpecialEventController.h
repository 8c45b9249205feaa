#pragma once
#include "game/core/Enums.h"
#include "game/core/Singleton.h"

/// The special events of a run. So far none of them happens.
class SpecialEventController : public Singleton<SpecialEventController> {
public:
    InGameSpecialEvents currentActiveEvent = InGameSpecialEvents::Void_Rift;
    bool isUnstablePlatformVariantActive = false;  // blocks sink under the hero

    InGameSpecialEvents GetCurrentActiveEvents() const { return currentActiveEvent; }
};
