#pragma once
#include "engine/scene/Object.h"
#include "game/core/Singleton.h"

/// Tells every player once that the game is still being made.
class EarlyAccessWarningHandler : public Singleton<EarlyAccessWarningHandler> {
public:
    void Open();
    bool HasAcknowledged() const { return hasAcknowledged; }

private:
    Ref<Object> warning_Panel;
    bool hasAcknowledged = false;

    void Acknowledge();
};
