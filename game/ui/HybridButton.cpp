#include "game/ui/HybridButton.h"

#include <cmath>

#include "engine/input/Input.h"
#include "engine/time/Time.h"
#include "engine/tween/Tween.h"

void HybridButton::OnPointerDown(const PointerEvent&) {
    Tween::KillAll(object);
    isHolding = true;
    holdTimer = 0;
}

void HybridButton::OnUpdate() {
    if (!isHolding) return;
    holdTimer += Time::UnscaledDelta();
    Show(Clamp01(holdTimer / holdDuration));
    if (holdTimer < holdDuration) return;
    isHolding = false;
    Show(0);
    onTrigger();
}

void HybridButton::Show(float share) {
    const float angle = float(Time::Real()) * shakeSpeed;
    transform.SetLocalScale(Lerp(1.0f, maxScale, share));
    transform.SetLocalPosition(Vec3(std::sin(angle), std::cos(angle), 0) * (maxShakeStrength * share));
    if (fill) fill->fill = share;
}

void HybridButton::LetGo() {
    constexpr float Shrinks = 0.15f;
    if (!std::exchange(isHolding, false)) return;
    const Vec3 scale = transform.LocalScale();
    Show(0);
    transform.SetLocalScale(scale);
    Tween::Scale(transform, 1, Shrinks).SetUnscaled();
}

bool HybridButton::OnKey(std::string_view key) {
    if (key != "Return" && key != "Space") return false;
    if (Input::WasPressed(key)) onTrigger();
    return true;
}
