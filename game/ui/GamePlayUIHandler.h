#pragma once
#include <string>

#include "game/core/Singleton.h"

/// What the player reads while he fights. So far it only keeps what it is told.
class GamePlayUIHandler : public Singleton<GamePlayUIHandler> {
public:
    std::string redMessage;
    float expFill = 0;  // of the experience bar, 0 to 1

    static void ActiveAnyMessage_RedMessage(const std::string& message) {
        if (auto* display = Instance()) display->redMessage = message;
    }
    static void UpdateEXPBar(float start, float end, bool /*leveledUp*/) {
        if (auto* display = Instance()) display->expFill = InverseLerp(0, end, start);
    }
};
