#pragma once
#include "game/core/Singleton.h"

/// The arrow that shows the way to something. So far it only knows its target.
class NavigationHandler : public Singleton<NavigationHandler> {
public:
    Ref<Object> target;
    float stopShowDistance = 0;  // closer than this there is nothing to show

    void TriggerTarget(Object* newTarget, float newStopShowDistance) {
        target = newTarget;
        stopShowDistance = newStopShowDistance;
    }
};
