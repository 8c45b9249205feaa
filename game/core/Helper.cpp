#include "game/core/Helper.h"

#include "engine/cameras/Camera.h"
#include "engine/scene/Scene.h"

namespace {
constexpr float ScreenMargin = 0.15f;  // of the view, on each side
}  // namespace

bool Helper::IsPositionOnScreen(const Vec3& position) {
    const Camera* camera = Camera::Main();
    if (!camera) camera = Scene::Current()->Find<Camera>();
    if (!camera) return true;
    const Vec3 view = camera->WorldToView(position);
    const auto isWithin = [](float share) { return share > -ScreenMargin && share < 1 + ScreenMargin; };
    return isWithin(view.x) && isWithin(view.y) && view.z >= 0;
}
