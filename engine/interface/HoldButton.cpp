#include "engine/interface/HoldButton.h"

#include <cmath>

#include "engine/input/Input.h"
#include "engine/interface/Handler.h"
#include "engine/interface/Interface.h"
#include "engine/time/Time.h"

/// Only the picture trembles: a finger near the edge stays inside.
Vec2 HoldButton::Shift() const {
    if (!isHolding || hasTriggered) return Button::Shift();
    const double angle = Time::Real() * shakeSpeed;
    const float strength = maxShakeStrength * Clamp01(holdTimer / holdDuration);
    return Button::Shift() + strength * Vec2(std::sin(angle), std::cos(angle));
}

void HoldButton::OnPointerDown(const PointerEvent& pointer) {
    Button::OnPointerDown(pointer);
    key.clear();
    Begin();
}

void HoldButton::OnPointerUp(const PointerEvent& pointer) {
    Button::OnPointerUp(pointer);
    LetGo();
}

void HoldButton::OnKeyPress(std::string_view newKey) {
    key = newKey;
    Begin();
}

/// By then it has been held long enough, or it never will be.
void HoldButton::OnClick() {
    if (!hasTriggered) RunHandler(onRefusal);
}

void HoldButton::Begin() {
    settling.Kill();
    isHolding = interactable;
    hasTriggered = false;
    holdTimer = 0;
}

void HoldButton::OnUpdate() {
    if (!isHolding) return;
    const bool isKeyUp = !key.empty() && !(Input::IsHeld(key) && Interface::Focused() == &object);
    if (isKeyUp || (!hasTriggered && !Interface::IsReachable(object))) {
        LetGo();
        if (isKeyUp) OnClick();
        return;
    }
    if (hasTriggered) return;
    holdTimer += Time::UnscaledDelta();
    Show(Clamp01(holdTimer / holdDuration));
    if (holdTimer >= holdDuration) Trigger();
}

void HoldButton::Trigger() {
    hasTriggered = true;
    transform.SetLocalScale(originalScale);
    holdCompleteFeedback.Play();
    RunHandler(onClick);
}

void HoldButton::LetGo() {
    constexpr float Settles = 0.15f;
    if (!std::exchange(isHolding, false)) return;
    holdTimer = 0;
    for (const Ref<Plate>& image : allFillImages) image->fill = 0;
    settling = Tween::Scale(transform, originalScale, Settles).SetUnscaled();
}

void HoldButton::Show(float share) {
    for (const Ref<Plate>& image : allFillImages) image->fill = share;
    transform.SetLocalScale(originalScale * Lerp(1.0f, maxScale, share));
}

void HoldButton::OnDisable() {
    Button::OnDisable();
    isHolding = false;
    Show(0);
}
