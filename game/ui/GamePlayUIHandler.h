#pragma once
#include <string>

#include "game/core/Singleton.h"

/// What the player reads while he fights. So far it only keeps the red message.
class GamePlayUIHandler : public Singleton<GamePlayUIHandler> {
public:
    std::string redMessage;

    void ActiveAnyMessage_RedMessage(const std::string& message) { redMessage = message; }
};
