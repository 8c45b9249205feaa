#pragma once
#include <optional>

#include "engine/visuals/ModelRenderer.h"

/// Colours a model for a moment: when it is hit, before it strikes or explodes, while time stands still for it. It can
/// also be marked for good.
class FlashHitEffect : public Component {
public:
    enum class FlashState { None, Normal, Explosion, TimeStop, Warning };

    Color defaultFlashColor{1};
    float flashDuration = 0.35f;  // seconds of game time
    float flashIntensity = 2.5f;
    bool enableHitScale = false;       // swells as it flashes ...
    float hitScaleMultiplier = 1.35f;  // ... up to this
    Color explosionFlashColor{1, 0, 0, 1};
    float startInterval = 0.3f, endInterval = 0.05f;  // seconds of the first and the last pulse before an explosion
    Ref<ModelRenderer> targetRenderer;                // the first one below, unless it is set

    void Flash() { Flash(defaultFlashColor); }
    void Flash(const Color& color) { Flash(color, flashDuration, flashIntensity); }
    /// Only where somebody can see it. During a time stop it is a white blink in the blue.
    void Flash(const Color& color, float duration, float intensity);
    /// Pulses, faster and faster.
    void StartExplosionFlash(float duration);
    void StartTimeStopFlash(float duration);
    void StartWarningFlash(float duration);

    void StopAllEffects();
    bool IsFlashing() const { return currentFlashState != FlashState::None; }

    void SetPermanentColor(const Color& color);
    void RemovePermanentColor();
    /// The purple rim of stronger enemies.
    void SetAnathemaGlow(bool active);

    /// From then on, feedbacks know the step {"flash": "#ff8a1c", "seconds": 0.2, "intensity": 2}.
    void OnCreate() override;
    void OnUpdate() override;
    void OnDisable() override { StopAllEffects(); }

private:
    FlashState currentFlashState = FlashState::None;
    Color activeColor{1};
    float activeDuration = 0, activeIntensity = 0, flashElapsed = 0;
    float pulseElapsed = 0, currentPulseDuration = 0;
    float timeStopHitFlashTimer = 0;
    std::optional<Color> permanentColor;
    float anathemaGlow = 0;             // how strong the purple rim is
    std::optional<Look> ownLook;        // of the renderer, while it is painted over
    std::optional<Vec3> preFlashScale;  // its stretch, while it swells

    bool IsVisible() const;
    void Start(FlashState state, const Color& color, float duration, float intensity);
    void ShowHit(float done);
    void ShowPulse(float done);
    void ShowTimeStop();
    void ShowWarning(float done);
    void Paint(const Color& color, float amount, float intensity, float centerGlow = 1);
    void PaintAtRest();
};
