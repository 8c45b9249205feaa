#pragma once
#include "engine/scene/Object.h"

/// A place on a menu over which the phone lays its advert of medium size, while nothing else is open above it.
class MrecProxyImage : public Component {
public:
    /// Below what is stacked already, if so much height is left for it and a publisher wants adverts there.
    static void AddTo(Object& stack, float height);

    void OnLateUpdate() override;
    void OnDisable() override { Show(false); }

private:
    Rect place;  // on the screen
    bool isShown = false;

    void Show(bool on);
};
