#include "game/ui/CameraInGameController.h"

#include <algorithm>

#include "engine/cameras/Camera.h"
#include "engine/time/Time.h"
#include "engine/visuals/Visual.h"
#include "game/core/EventManager.h"

Object& CameraInGameController::Build(Object& hero) {
    Object& object = Object::Create("Cameras");
    auto& camera = object.Add<VirtualCamera>();
    camera.follow = hero;
    camera.sides = 6.5f;
    auto& director = object.Add<CameraInGameController>();
    director.default_Camera = camera;
    director.baseFOV = camera.fieldOfView;
    return object;
}

void CameraInGameController::OnCreate() {
    Singleton::OnCreate();
    EventManager::RegisterEvent(EventName::onGamePlayReady, {this, &CameraInGameController::CutToHero});
}

/// The air is as thick around the hero in every window.
void CameraInGameController::OnLateUpdate() {
    constexpr float Usual = 26;  // metres from the hero to the camera for which the chapters' fog is given
    Visuals::Air().fogShift = Length(default_Camera->Offset()) - Usual;
}

void CameraInGameController::ActiveJumpCamera() {
    if (auto* director = Instance(); director && Time::Scale() > 0) director->falling_FB.Play();
}

void CameraInGameController::ActiveClimbingFeedBack() {
    if (auto* director = Instance()) director->climbing_FB.Play();
}

void CameraInGameController::ResetCameraToDefault() {
    auto* director = Instance();
    if (!director) return;
    director->falling_FB.Stop();
    director->resetFOV_FB.Play();
}

void CameraInGameController::PlayIntroCameraFOVTransition(float startFOV, float duration, float delay) {
    constexpr float AtLeastWider = 6;  // without a wider start
    auto* director = Instance();
    if (!director) return;
    const float usual = director->baseFOV;
    float& fieldOfView = director->default_Camera->fieldOfView;
    fieldOfView = startFOV > usual ? startFOV : usual + AtLeastWider;
    Tween::KillAll(*director);
    Tween::To(*director, fieldOfView, usual, duration).SetEase(Ease::InOutCubic).SetDelay(delay).SetUnscaled();
}

void CameraInGameController::SetInvincibleCameraZoom(float zoomRatio) {
    constexpr float Wider = 15, Widest = 90;
    auto* director = Instance();
    if (!director) return;
    Tween::KillAll(*director);
    const float usual = director->baseFOV;
    director->default_Camera->fieldOfView = Lerp(usual, std::min(Widest, usual + Wider), Clamp01(zoomRatio));
}

void CameraInGameController::ResetInvincibleCameraZoom() {
    constexpr float Duration = 0.3f;
    auto* director = Instance();
    if (!director || director->default_Camera->fieldOfView <= director->baseFOV) return;
    Tween::KillAll(*director);
    Tween::To(*director, director->default_Camera->fieldOfView, director->baseFOV, Duration)
        .SetEase(Ease::Linear)
        .SetUnscaled();
}
