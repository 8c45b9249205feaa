#pragma once
#include "engine/feedback/Feedback.h"

class PlayerController;

/// Freezes a hero who stands still too long in the snow. Taps break the ice, and so does the end of the wave.
class PlayerWeatherEffectHandler : public Component {
public:
    float timeToFreeze = 5;  // seconds
    int tapsToBreakIce = 15;
    float tapResetTime = 0.5f;  // after a longer pause all taps were in vain

    Feedback frozenActive_FB{*this, "hero/frozen"}, frozenClick_FB{*this, "hero/iceTapped"};
    Feedback frozenBroke_FB{*this, "hero/iceBroken"};

    void OnCreate() override;
    void OnUpdate() override;

private:
    PlayerController* hero = nullptr;
    Ref<Object> ice;   // that holds him: the more taps, the less of it
    Ref<Object> hint;  // a finger that taps until the player does
    Tween tapping;
    bool isWaveActive = false;
    float idleTimer = 0, moveTapTimer = 0, timeSinceLastTap = 0;  // seconds
    int currentTaps = 0;

    void StartWave() { isWaveActive = true; }
    void EndWave();
    void EndRun();

    static bool IsSnowing();
    bool StandsInSnow() const;
    void CountDown();
    void ListenForTaps();
    bool IsTapped();
    void CountTaps(int taps);
    void Freeze();
    void BreakIce();
    void Thaw();
    void SetFrozen(bool on);
    void ShowHint(bool on);
};
