#pragma once
#include "engine/tween/Tween.h"
#include "game/core/Singleton.h"

class WorldLabel;

/// An arrow that circles the hero and shows the way to one target, with the metres still to go.
class NavigationHandler : public Singleton<NavigationHandler> {
public:
    float radius = 5;             // metres from the hero to the arrow
    float heightOffset = 2;       // of the arrow above his feet
    float minDistanceToStop = 5;  // as near as this he needs no arrow
    float maxDistanceToHide = 5000;
    float fadeTime = 0.25f;  // seconds
    Ref<Object> target;

    /// The latest target is the only one; without one the arrow goes.
    static void TriggerTarget(Object* newTarget, float stopShowDistance);
    static void ClearTarget() { TriggerTarget(nullptr, 0); }
    bool IsArrowActive() const { return isArrowActive; }

    void OnCreate() override;
    void OnUpdate() override;

private:
    Ref<Object> arrow;
    Ref<WorldLabel> distanceText;
    bool isArrowActive = false;
    int shownMetres = -1;
    Tween fade;

    void OnResetRun() { ClearTarget(); }
    void SafeDisableVisualsImmediate();
    void ShowArrowVisual();
    void HideArrowVisual();
    void UpdateArrowPositionAndRotation(const Vec3& hero, float distance);
    void Write(float distance);
};
