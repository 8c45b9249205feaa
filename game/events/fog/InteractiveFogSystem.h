#pragma once
#include <array>
#include <vector>

#include "engine/core/Record.h"
#include "engine/tween/Tween.h"
#include "engine/visuals/Visual.h"

/// How ground fog looks: data/fog.json.
struct FogLook {
    Color mainColor{1}, deepColor{1};
    Color eerieColor{1};  // where it is torn
    float fogDensity = 1, fogOpacity = 0.95f, fogContrast = 1.2f;
    bool useDepthSoftness = true;
    float softDepthDistance = 1.1f;  // metres over which it fades where it meets things
    float edgeFadeDistance = 0.08f;  // share of its side
    bool useDistanceFog = true;
    float nearFogDistance = 3, farFogDistance = 14;  // metres from the hero between which it gets thicker ...
    float farFogDensityBoost = 0.45f;                // ... by this
    bool useAltitudeDepth = true;
    float altitudeRange = 6;                           // metres above the ground at which he looks down on it ...
    float altitudeDensityBoost = 0.2f;                 // ... and sees less
    float noiseScale1 = 0.016f, noiseScale2 = 0.034f;  // repeats in a metre
    float distortionStrength = 0.5f, trailTurbulence = 0.03f;

    RECORD(mainColor, deepColor, eerieColor, fogDensity, fogOpacity, fogContrast, useDepthSoftness, softDepthDistance,
           edgeFadeDistance, useDistanceFog, nearFogDistance, farFogDistance, farFogDensityBoost, useAltitudeDepth,
           altitudeRange, altitudeDensityBoost, noiseScale1, noiseScale2, distortionStrength, trailTurbulence)
};

/// Thick fog over the ground that parts before whoever wades through it and closes behind him. What he has pushed aside
/// lives in a picture that one step of a shader after another leads on. It follows the hero.
class InteractiveFogSystem : public Visual {
public:
    float simulationAreaSize = 80;                                    // metres along each side
    float sheetHeight = 0.7f;                                         // over the ground
    float minInteractionHeight = -0.5f, maxInteractionHeight = 1.5f;  // who is in between pushes it
    float dissipationSpeed = 0.35f, diffusionSpeed = 0.15f;           // a second
    Vec2 flowSpeed1{0.005f, 0.004f}, flowSpeed2{-0.0045f, 0.0075f};   // repeats a second
    float playerMotionInfluence = 0.002f, flowResponseSpeed = 4;

    InteractiveFogSystem();

    // All three take real time.
    /// Closes in on the hero: the clear disc around him shrinks.
    void PlayIntroInward(float duration, Ease ease, float startRadius, float endRadius, Callback<void()> onComplete);
    void PlayFogFade(float targetFade, float duration);
    /// Lifts from around him, and thins out.
    void PlayOutward(float duration, Ease ease, float startRadius, float endRadius, Callback<void()> onComplete);
    /// None is left.
    void ResetEventFog();

    /// How much somebody at this height above the ground pushes it, 0 to 1.
    float HeightFalloff(float height) const;

    void OnEnable() override;
    void OnUpdate() override;
    void Show(Frame& frame) const override;

private:
    static constexpr int MostObstacles = 32;

    /// Waits until there is a picture: then all are drawn, so that no movement is missing in it.
    struct Step {
        Vec2 shift;  // of the area since the step before, in shares of its side
        float seconds = 0;
        int count = 0;
        std::array<Vec4, MostObstacles> places, data;
    };

    const FogLook look;
    Material sheet;
    std::array<TexturePointer, 2> fields;
    mutable size_t current = 0;  // of them
    mutable std::vector<Step> steps;
    float sinceStep = 0;
    Vec3 lastCenter{0};
    Vec2 velocity{0}, flow1{0}, flow2{0};  // of the hero, smoothed, and of both layers of noise

    float radius = 0, fade = 1;
    Tween introInwardTween, fogFadeTween;

    void Flow(const Vec3& hero, float seconds);
    void TakeStep(const Vec3& center, float seconds);
    void Widen(float seconds, Ease ease, float from, float to);
    Blit Draw(const Step& step) const;
};
