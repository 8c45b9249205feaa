#pragma once

/// Replaces the usual effect of an enemy's death.
class IDeathHandler {
public:
    virtual ~IDeathHandler() = default;

    virtual void HandleDeath(float damage) = 0;
};
