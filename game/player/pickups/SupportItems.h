#pragma once
#include "engine/scene/Scene.h"
#include "engine/time/Time.h"
#include "game/player/pickups/SupportItemBehavior.h"

class BulletPoolingManager;

/// Some of his health comes back; more with luck.
class HealItemBehavior : public SupportItemBehavior {
    void Use() override;
};

/// Eight seconds in which nothing hurts him.
class InvincibilityStarItemBehavior : public SupportItemBehavior {
    void Use() override;
};

/// Everything that lies around flies to him.
class MagnetItemBehavior : public SupportItemBehavior {
    void Use() override;
    void OnVanished() override;
};

/// All enemies stand still for eight seconds; then a wave throws those near him back.
class TimeStopItemBehavior : public SupportItemBehavior {
public:
    /// Game time at which enemies move again.
    static inline PerScene<double> TimeStopEndTime{0};
    static bool IsTimeStopped() { return Time::Now() < TimeStopEndTime; }

private:
    void Use() override;
    Routine StopTime();
    /// Nobody stands frozen when the next run begins.
    void EndRun() override;
};

/// Gives the manager a pool of each pickup.
namespace SupportItems {
void AddPools(BulletPoolingManager& manager);
}
