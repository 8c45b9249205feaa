#pragma once
#include "engine/scene/Object.h"

/// A block that can give way under the hero. So far it only knows whether he stands on it.
class UnstablePlatform : public Component {
public:
    bool isPlayerStanding = false;

    void SetPlayerStanding(bool standing) { isPlayerStanding = standing; }
};
