#include "game/events/lava/EnableCameraDepth.h"

#include <algorithm>

#include "game/events/lava/CameraDepthCapture.h"

void EnableCameraDepth::OnCreate() {
    Singleton::OnCreate();
    cam = Get<CameraDepthCapture>();
    cam->SetEnabled(depthUsers > 0);
}

bool EnableCameraDepth::IsDepthEnabled() const {
    return cam->IsEnabled();
}

void EnableCameraDepth::RequestDepth() {
    if (depthUsers++ == 0) cam->SetEnabled(true);
}

void EnableCameraDepth::ReleaseDepth() {
    if (--depthUsers <= 0) DeactivateDepth();
}

void EnableCameraDepth::ActivateDepth() {
    cam->SetEnabled(true);
    depthUsers = std::max(depthUsers, 1);
}

void EnableCameraDepth::DeactivateDepth() {
    cam->SetEnabled(false);
    depthUsers = 0;
}

void EnableCameraDepth::ToggleDepth() {
    IsDepthEnabled() ? DeactivateDepth() : ActivateDepth();
}
