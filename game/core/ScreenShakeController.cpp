#include "game/core/ScreenShakeController.h"

#include "engine/cameras/CameraShake.h"
#include "game/core/EventManager.h"

void ScreenShakeController::OnCreate() {
    Singleton::OnCreate();
    CameraShake::Load();
    EventManager::RegisterEvent(EventName::OnPlayerDie, {this, &ScreenShakeController::ActiveZoomInCamera});
    EventManager::RegisterEvent(EventName::onPlayerRevive, {this, &ScreenShakeController::ActiveZoomOutCamera});
    EventManager::RegisterEvent(EventName::onChapterEndOrRestartRun,
                                {this, &ScreenShakeController::ActiveZoomOutCamera});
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
