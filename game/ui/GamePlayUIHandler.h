#pragma once
#include <string>

#include "game/core/Singleton.h"

/// What the player reads while he fights. So far it only keeps what it is told.
class GamePlayUIHandler : public Singleton<GamePlayUIHandler> {
public:
    std::string redMessage;
    float expFill = 0;  // of the experience bar, 0 to 1

    void ActiveAnyMessage_RedMessage(const std::string& message) { redMessage = message; }
    void UpdateEXPBar(float start, float end, bool /*leveledUp*/) { expFill = InverseLerp(0, end, start); }
};
