#pragma once
#include <vector>

#include "engine/core/Callback.h"
#include "engine/tween/Tween.h"
#include "game/core/Singleton.h"

class BillboardToCamera;
class WorldLabel;

/// An arrow that circles the hero and shows the way to whoever waits for him, with the metres still to go: first to the
/// latest, and while he is there, or once that one is gone, to those before. What he has been led to has a sign above
/// it.
class NavigationHandler : public Singleton<NavigationHandler> {
public:
    float radius = 5;        // metres from the hero to the arrow
    float heightOffset = 2;  // of the arrow above his feet
    float maxDistanceToHide = 5000;
    float fadeTime = 0.25f;  // seconds
    Ref<Object> target;      // to whom it leads, or to whom it has led him

    /// As near as `stopShowDistance` he needs no arrow. Whoever is dead, gone or switched off waits no longer.
    static void TriggerTarget(Object* newTarget, float stopShowDistance, Callback<void()> onReachedTarget = {});
    static void ClearTarget(const Object* waiting);
    bool IsArrowActive() const { return isArrowActive; }

    void OnCreate() override;
    void OnUpdate() override;

private:
    struct Waiting {
        Ref<Object> object;
        float minDistanceToStop = 5;
        Callback<void()> onReachedTarget;
        bool needsArrow = true;

        bool IsThere() const;
    };

    std::vector<Waiting> waiting;  // the latest last
    Ref<Object> arrow;
    Ref<WorldLabel> distanceText;
    Ref<BillboardToCamera> sign;
    bool isArrowActive = false;
    int shownMetres = -1;
    Tween fade;

    void OnResetRun();
    void Measure(Waiting& one, const Vec3& hero);
    const Waiting* FindNext() const;
    void SafeDisableVisualsImmediate();
    void ShowArrowVisual();
    void HideArrowVisual();
    void UpdateArrowPositionAndRotation(const Vec3& hero);
    void Write(float distance);
    void HangSign();
};
