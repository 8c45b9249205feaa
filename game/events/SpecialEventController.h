#pragma once
#include "game/core/Singleton.h"

/// The special events of a run. So far none of them happens.
class SpecialEventController : public Singleton<SpecialEventController> {
public:
    bool isUnstablePlatformVariantActive = false;  // blocks sink under the hero
};
