#include "game/enemies/looks/FlashHitEffect.h"

#include <cmath>

#include "engine/core/Log.h"
#include "engine/feedback/Feedback.h"
#include "engine/files/Read.h"
#include "engine/time/Time.h"
#include "game/core/Helper.h"

namespace {
constexpr Color White{1}, Red{1, 0, 0, 1};
constexpr Color TimeStopBlue{0, 0.3019608f, 1, 1}, AnathemaPurple{0.65f, 0, 0.9f, 1};

/// How strong a flash is after a share of its time.
float FlashCurve(float done) {
    return 1 - Eased(Ease::InOutSine, done);
}

/// The part of a look that flashes change.
void CopyFlash(const Look& from, Look& to) {
    to.color = from.color;
    to.flashColor = from.flashColor;
    to.flashAmount = from.flashAmount;
    to.flashIntensity = from.flashIntensity;
    to.centerGlow = from.centerGlow;
}

FeedbackAction FlashInFeedback(const Json& step) {
    return [color = Read(step["flash"], White), seconds = step.Real("seconds", 0.2f),
            intensity = step.Real("intensity", 2)](const FeedbackMoment& moment) {
        auto* effect = moment.object.FindInChildren<FlashHitEffect>();
        if (effect) effect->Flash(color, seconds, intensity * moment.intensity);
    };
}
}  // namespace

void FlashHitEffect::OnCreate() {
    Feedback::AddKind("flash", FlashInFeedback);
    if (!targetRenderer) targetRenderer = object.FindInChildren<ModelRenderer>();
    if (!targetRenderer) Log::Error(*this, "[FlashHitEffect] No Renderer found.");
    if (!IsFlashing()) SetResting(true);
}

bool FlashHitEffect::IsVisible() const {
    return targetRenderer && object.IsActive() && Helper::IsPositionOnScreen(transform.Position());
}

void FlashHitEffect::Start(FlashState state, const Color& color, float duration, float intensity) {
    currentFlashState = state;
    activeColor = color;
    activeDuration = duration;
    activeIntensity = intensity;
    flashElapsed = pulseElapsed = timeStopHitFlashTimer = 0;
    currentPulseDuration = startInterval;
    SetResting(false);
}

void FlashHitEffect::Flash(const Color& color, float duration, float intensity) {
    if (!IsVisible()) return;
    if (currentFlashState == FlashState::TimeStop) {
        timeStopHitFlashTimer = duration;
        return;
    }
    if (enableHitScale && !preFlashScale) preFlashScale = targetRenderer->stretch;
    Start(FlashState::Normal, color, duration, intensity);
}

void FlashHitEffect::StartExplosionFlash(float duration) {
    if (!targetRenderer || !object.IsActive()) return;
    StopAllEffects();
    Start(FlashState::Explosion, explosionFlashColor, duration, flashIntensity);
}

void FlashHitEffect::StartTimeStopFlash(float duration) {
    constexpr float Intensity = 1.5f;
    if (!targetRenderer || !object.IsActive()) return;
    StopAllEffects();
    Start(FlashState::TimeStop, TimeStopBlue, duration, Intensity);
}

void FlashHitEffect::StartWarningFlash(float duration) {
    constexpr float Intensity = 2;
    if (!IsVisible()) return;
    StopAllEffects();
    Start(FlashState::Warning, Red, duration, Intensity);
}

void FlashHitEffect::StopAllEffects() {
    constexpr float GlowAfterFlash = 2.2f;
    currentFlashState = FlashState::None;
    SetResting(true);
    if (preFlashScale && targetRenderer) targetRenderer->stretch = *preFlashScale;
    preFlashScale.reset();
    if (anathemaGlow > 0) anathemaGlow = GlowAfterFlash;
    PaintAtRest();
}

void FlashHitEffect::OnUpdate() {
    flashElapsed += Time::Delta();
    if (flashElapsed >= activeDuration || !targetRenderer) return StopAllEffects();
    const float done = flashElapsed / activeDuration;
    switch (currentFlashState) {
        case FlashState::Normal:
            return ShowHit(done);
        case FlashState::Explosion:
            return ShowPulse(done);
        case FlashState::TimeStop:
            return ShowTimeStop();
        case FlashState::Warning:
            return ShowWarning(done);
        case FlashState::None:
            return;
    }
}

void FlashHitEffect::ShowHit(float done) {
    const float amount = FlashCurve(done);
    Paint(activeColor, amount, activeIntensity);
    if (preFlashScale) targetRenderer->stretch = *preFlashScale * Lerp(1.0f, hitScaleMultiplier, amount);
}

void FlashHitEffect::ShowPulse(float done) {
    pulseElapsed += Time::Delta();
    if (pulseElapsed >= currentPulseDuration) {
        pulseElapsed = 0;
        currentPulseDuration = Lerp(startInterval, endInterval, done);
    }
    Paint(activeColor, FlashCurve(pulseElapsed / currentPulseDuration), activeIntensity);
}

void FlashHitEffect::ShowTimeStop() {
    constexpr float HitAmount = 0.85f, Amount = 0.65f;
    if (timeStopHitFlashTimer <= 0) return Paint(activeColor, Amount, activeIntensity);
    timeStopHitFlashTimer -= Time::Delta();
    Paint(White, HitAmount, 2 * activeIntensity);
}

/// Blinks faster and brighter towards the end.
void FlashHitEffect::ShowWarning(float done) {
    constexpr float Blinks = 1.25f, HurriesBy = 1.2f, FirstIntensity = 0.8f, LastIntensity = 1.5f;
    const float turn = 2 * Pi * Blinks * (done + std::pow(done, HurriesBy));
    Paint(activeColor, (1 - std::cos(turn)) / 2, activeIntensity * Lerp(FirstIntensity, LastIntensity, done));
}

void FlashHitEffect::Paint(const Color& color, float amount, float intensity, float centerGlow) {
    if (!targetRenderer) return;
    Look& look = targetRenderer->look;
    if (!ownLook) ownLook = look;
    look.color = permanentColor.value_or(ownLook->color);
    look.flashColor = color;
    look.flashAmount = amount;
    look.flashIntensity = intensity;
    look.centerGlow = centerGlow;
}

void FlashHitEffect::PaintAtRest() {
    constexpr float MarkAmount = 0.65f, MarkIntensity = 2.25f;
    if (permanentColor) return Paint(*permanentColor, MarkAmount, MarkIntensity);
    if (anathemaGlow > 0) return Paint(AnathemaPurple, 1, anathemaGlow, 0);
    if (ownLook && targetRenderer) CopyFlash(*ownLook, targetRenderer->look);
    ownLook.reset();
}

void FlashHitEffect::SetPermanentColor(const Color& color) {
    permanentColor = color;
    PaintAtRest();
}

void FlashHitEffect::RemovePermanentColor() {
    permanentColor.reset();
    if (!IsFlashing()) StopAllEffects();
}

void FlashHitEffect::SetAnathemaGlow(bool active) {
    constexpr float Intensity = 1.5f;
    anathemaGlow = active ? Intensity : 0;
    if (!IsFlashing()) PaintAtRest();
}
