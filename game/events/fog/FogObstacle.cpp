#include "game/events/fog/FogObstacle.h"

#include <vector>

#include "engine/scene/Scene.h"

namespace {
PerScene<std::vector<FogObstacle*>> active;
}

std::span<FogObstacle* const> FogObstacle::ActiveObstacles() {
    return active.Get();
}

void FogObstacle::OnEnable() {
    active.Get().push_back(this);
    Remember();
}

void FogObstacle::OnDisable() {
    std::erase(active.Get(), this);
}

void FogObstacle::Measure(float seconds) {
    currentVelocity = Distance(transform.Position(), lastPosition) / seconds;
}
