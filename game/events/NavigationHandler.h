#pragma once
#include "game/core/Singleton.h"

/// The arrow that shows the way to something. So far it only knows its target.
class NavigationHandler : public Singleton<NavigationHandler> {
public:
    Ref<Object> target;
    float stopShowDistance = 0;  // closer than this there is nothing to show

    static void TriggerTarget(Object* target, float stopShowDistance) {
        auto* arrow = Instance();
        if (!arrow) return;
        arrow->target = target;
        arrow->stopShowDistance = stopShowDistance;
    }
};
