#include "game/run/town/PositionEffectController.h"

#include "engine/time/Time.h"

void PositionEffectController::OnStart() {
    for (const Ref<Object>& prop : allPositionalObjects) {
        originalPositions.push_back(prop->transform.Position());
        prop->transform.Translate({0, hiddenYOffset, 0});
        currentPositions.push_back(prop->transform.Position());
    }
    activatedFlags.resize(allPositionalObjects.size());
    StartRoutine(ScheduleUpdateJob());
}

Routine PositionEffectController::ScheduleUpdateJob() {
    constexpr float Interval = 0.2f;
    for (;;) {
        co_await Seconds(Interval);
        if (!player) continue;
        const PositionEffectJob job{player->transform.Position(), activationDistance * activationDistance,
                                    originalPositions, activatedFlags};
        for (size_t i = 0; i < activatedFlags.size(); i++) job.Execute(i);
    }
}

void PositionEffectController::PositionEffectJob::Execute(size_t index) const {
    if (activatedFlags[index]) return;
    activatedFlags[index] = LengthSquared(Flat(playerPos - originalPositions[index])) <= activationDistanceSqr;
}

void PositionEffectController::OnUpdate() {
    constexpr float Arrived = 0.01f;
    for (size_t i = 0; i < activatedFlags.size(); i++) {
        if (!activatedFlags[i]) continue;
        const Vec3 way = originalPositions[i] - currentPositions[i];
        const bool isHome = Length(way) < Arrived;
        currentPositions[i] = isHome ? originalPositions[i] : currentPositions[i] + way * Time::Delta() * riseSpeed;
        allPositionalObjects[i]->transform.SetPosition(currentPositions[i]);
        activatedFlags[i] = !isHome;
    }
}
