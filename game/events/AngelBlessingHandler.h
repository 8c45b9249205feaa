#pragma once
#include "game/core/Singleton.h"

/// At a wave's start a wounded hero may be healed, and only then the wave is let go. So far he is healed unasked.
class AngelBlessingHandler : public Singleton<AngelBlessingHandler> {
public:
    int waveSpacingRequirement = 2;  // waves from one offer to the next

    void OnCreate() override;

private:
    int currentWaveSpacing = 0;

    void CheckAllConditions();
    void ResetRun() { currentWaveSpacing = 0; }
};
