#pragma once
#include "engine/feedback/Feedback.h"
#include "game/core/Singleton.h"

/// Whoever kills many gives the music more drums.
class KillBeatSystem : public Singleton<KillBeatSystem> {
public:
    float energyPerKill = 1, maxEnergy = 10;
    float decayRate = 0.65f;  // what is left of it after a beat

    float Energy() const { return energy; }

    void OnCreate() override;

private:
    Feedback bass_FB{*this, "beat/bass"}, heavyBass_FB{*this, "beat/heavyBass"};
    float energy = 0;

    void RegisterKill(Object& enemy);
    void EndRun() { energy = 0; }  // home has its own music
    void OnBeat(int beat);
};
