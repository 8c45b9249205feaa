#include "game/core/TimeRamp.h"

#include <utility>

#include "engine/core/Math.h"
#include "engine/scene/Component.h"
#include "engine/time/Time.h"

namespace {
/// Keeps the speed that the last ramp led to.
TimeRequest& SpeedAfterRamp() {
    static TimeRequest request;
    return request;
}

Routine RampTime(float from, float to, float duration) {
    TimeRequest speed;
    for (float elapsed = Time::UnscaledDelta(); elapsed < duration; elapsed += Time::UnscaledDelta()) {
        speed.Set(Lerp(from, to, elapsed / duration));
        co_await NextFrame();
    }
    // The same request stays: if all were cleared on the way, it asks for nothing any more.
    speed.Set(to);
    SpeedAfterRamp() = std::move(speed);
}
}  // namespace

void LerpTimeScale(Component& runner, float from, float to, float duration) {
    SpeedAfterRamp().Release();
    runner.StartRoutine(RampTime(from, to, duration));
}
