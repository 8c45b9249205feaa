#include "game/ui/CameraInGameController.h"

#include "engine/cameras/Camera.h"
#include "engine/time/Time.h"

Object& CameraInGameController::Build(Object& hero) {
    Object& object = Object::Create("Cameras");
    auto& camera = object.Add<VirtualCamera>();
    camera.follow = hero;
    auto& director = object.Add<CameraInGameController>();
    director.default_Camera = camera;
    director.baseFOV = camera.fieldOfView;
    return object;
}

void CameraInGameController::ActiveJumpCamera() {
    if (Time::Scale() > 0) falling_FB.Play();
}

void CameraInGameController::ResetCameraToDefault() {
    falling_FB.Stop();
    resetFOV_FB.Play();
}

void CameraInGameController::PlayIntroCameraFOVTransition(float startFOV, float duration, float delay) {
    constexpr float AtLeastWider = 6;  // without a wider start
    float& fieldOfView = default_Camera->fieldOfView;
    fieldOfView = startFOV > baseFOV ? startFOV : baseFOV + AtLeastWider;
    Tween::KillAll(*this);
    Tween::To(*this, fieldOfView, baseFOV, duration).SetEase(Ease::InOutCubic).SetDelay(delay).SetUnscaled();
}
