#include "game/ui/display/BillboardToCamera.h"

#include "engine/cameras/Camera.h"

void BillboardToCamera::OnLateUpdate() {
    const Camera* camera = Camera::Main();
    if (!camera) return;
    if (followTarget) transform.SetPosition(followTarget->transform.Position() + positionOffset);
    const Vec3 toCamera = camera->transform.Position() - transform.Position();
    const Vec3 up = keepUpright ? Up : camera->transform.Up();
    transform.SetRotation(LookRotation(invertForward ? -toCamera : toCamera, up) * Euler(rotationOffset));
}
