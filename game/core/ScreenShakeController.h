#pragma once
#include "engine/feedback/Feedback.h"
#include "game/core/Enums.h"
#include "game/core/Singleton.h"

/// The ways in which the view can shake, each as data/shakes.json says.
NAMED_ENUM(ScreenShakeType, ImpactShake, HeavyImpact, freezeFrame, mildImpact, softImpact, prolongedShake)

/// Shakes the view, and closes in on the hero when he dies.
class ScreenShakeController : public Singleton<ScreenShakeController> {
public:
    Feedback zoomIn_FB{*this, "camera/zoomIn"};
    Feedback zoomOut_FB{*this, "camera/zoomOut"};

    static void ActiveScreenShake(ScreenShakeType type);
    void ActiveZoomInCamera();
    void ActiveZoomOutCamera();

    void OnCreate() override;
};
