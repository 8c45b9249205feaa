#include "game/core/ScreenShakeController.h"

#include "engine/cameras/CameraShake.h"
#include "game/core/EventManager.h"

void ScreenShakeController::OnCreate() {
    Singleton::OnCreate();
    CameraShake::Load();
    using EventManager::RegisterEvent;
    using enum EventName;
    RegisterEvent(OnPlayerDie, {this, &ScreenShakeController::ActiveZoomInCamera});
    RegisterEvent(onPlayerRevive, {this, &ScreenShakeController::ActiveZoomOutCamera});
    RegisterEvent(onBossDie, {this, &ScreenShakeController::ActiveZoomOutCamera});  // whoever fell with him gets up
    RegisterEvent(onChapterEndOrRestartRun, {this, &ScreenShakeController::ActiveZoomOutCamera});
}

void ScreenShakeController::ActiveScreenShake(ScreenShakeType type) {
    if (Instance() && IsMember(type)) CameraShake::Play(NameOf(type));
}

void ScreenShakeController::ActiveZoomInCamera() {
    zoomIn_FB.Play();
}

void ScreenShakeController::ActiveZoomOutCamera() {
    zoomIn_FB.Stop();
    zoomOut_FB.Play();
}
