#pragma once
#include "game/player/PlayerController.h"

/// He stands still and looks there, as long as this lives.
struct HeldHero {
    explicit HeldHero(Object& lookAt) { PlayerController::Instance()->HoldForEvent(&lookAt); }
    HeldHero(const HeldHero&) = delete;
    ~HeldHero() {
        if (auto* hero = PlayerController::Instance()) hero->IsHeldByEvent = false;
    }
};
