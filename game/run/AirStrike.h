#pragma once
#include "game/core/Singleton.h"

/// Now and then a late wave ends in a hail of rockets, and nobody is left.
class AirStrike : public Singleton<AirStrike> {
public:
    /// It ends the wave that runs: whoever is left then dies instead of going away.
    static bool IsAirStrikeWaveEnd() { return Instance() && Instance()->isAirStrikeWaveEnd; }
    /// In a wave's last second.
    static void Roll();
    void CallAirStrike();

    void OnCreate() override;

private:
    bool isAirStrikeWaveEnd = false;

    Routine Bombard();
    void Forget() { isAirStrikeWaveEnd = false; }
    void ResetAll();
};
