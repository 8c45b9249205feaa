#pragma once
#include <array>
#include <span>

#include "engine/tween/Tween.h"
#include "game/core/Singleton.h"

class GroundMarker;

/// Shows on the ground how far the hero's weapons reach, a ring for each range: when a run begins, and whenever they
/// reach farther.
class WeaponRangeIndicator : public Singleton<WeaponRangeIndicator> {
public:
    using Ranges = std::span<const float>;
    static constexpr float Forever = 900;  // seconds from which on it stays until something hides it

    struct Growth {
        float from = 0, to = 0;  // metres
        float hold = 3;          // seconds until it hides
        float delay = 0;         // seconds before it begins
    };
    struct Shrinking {
        float from = 0, to = 0;
        Color fromColor{1}, toColor{1};
        float duration = 1, hold = 3;
    };

    float radius = 12;
    Color indicatorColor{1};
    bool suppressNextVisual = false;  // the next longer range isn't worth showing

    static Object& Build();

    void ShowMultiRangeWithGrowth(Ranges ranges, const Growth& growth);
    void ShowRangeWithGrowth(const Growth& growth) { ShowMultiRangeWithGrowth({}, growth); }
    /// After its delay. Another one meanwhile leads on from where the first began.
    void TriggerMultiRangeGrowth(Ranges ranges, const Growth& growth);
    void ShowRangeShrinkDebuff(Ranges ranges, const Shrinking& shrinking);
    void HideIndicator();
    void HideIndicatorImmediate();

    void SetAlpha(float alphaMultiplier);
    void SetIndicatorColor(const Color& color);
    void ResetIndicatorColor();
    bool IsShown() const { return currentAlpha > 0; }

    void OnCreate() override;
    void OnUpdate() override;

private:
    static constexpr int MostRings = 5;  // one for each weapon, and the whole reach

    std::array<GroundMarker*, MostRings> rings{};  // the widest first
    float currentAlpha = 0, currentVisualRadius = 0;
    bool isHiding = false;
    Tween fading, scaling, coloring;
    RoutineHandle hideTimer, waveStartCheck;
    float lastKnownRange = 0;

    bool isGrowthPending = false;
    Growth pending;
    std::array<float, MostRings> pendingRanges{};
    size_t pendingCount = 0;

    void StopAnimations();
    void Begin(Ranges ranges, float wholeRadius, float shownRadius);
    void SetRings(Ranges ranges);
    void HideAfter(float seconds);
    void OnWaveStart();
    Routine ShowFirstRanges();
    void OnUpgrade();
    void ResetAll();
};
