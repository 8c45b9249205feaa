#pragma once
#include "engine/cameras/VirtualCamera.h"
#include "engine/feedback/Feedback.h"
#include "game/core/Singleton.h"

/// Films the run. So far it follows the hero, and leans back when he flies.
class CameraInGameController : public Singleton<CameraInGameController> {
public:
    Ref<VirtualCamera> default_Camera;

    /// The main camera, and the one that guides it behind a hero.
    static Object& Build(Object& hero);

    void OnCreate() override;
    void OnLateUpdate() override;

    static void ActiveJumpCamera();
    static void ResetCameraToDefault();
    static void ActiveClimbingFeedBack();
    /// From a field of view in degrees to the usual one, in real time.
    static void PlayIntroCameraFOVTransition(float startFOV, float duration, float delay);
    /// How far the star's speed widens the view, 0 to 1.
    static void SetInvincibleCameraZoom(float zoomRatio);
    static void ResetInvincibleCameraZoom();

private:
    Feedback falling_FB{*this, "camera/falling"}, resetFOV_FB{*this, "camera/resetFOV"};
    Feedback climbing_FB{*this, "camera/climbing"};
    float baseFOV = 0;

    /// The last run may have ended kilometres away.
    void CutToHero() { default_Camera->Snap(); }
};
