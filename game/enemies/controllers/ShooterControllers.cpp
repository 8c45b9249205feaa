#include "game/enemies/controllers/ShooterControllers.h"

#include "engine/cameras/Camera.h"

bool ShooterController::IsInReach() const {
    const Camera* camera = Camera::Main();
    const Vec3 view = camera ? camera->WorldToView(transform.Position() + Up) : Vec3(0.5f);
    const auto isWithin = [](float share) { return share > 0 && share < 1; };
    return isWithin(view.x) && isWithin(view.y) && HunterController::IsInReach();
}

void EliteRangerController::OnEnable() {
    HunterController::OnEnable();
    rested = 0;  // he shows himself first
}
