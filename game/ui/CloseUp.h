#pragma once
#include "engine/cameras/VirtualCamera.h"

/// While it is on, the hero is filmed from near, with his chest in the middle of a menu's first page. Whoever stands on
/// him steps back.
class CloseUp : public Component {
public:
    float halfHeight = 3.6f;  // metres from the middle of the view to its upper edge

    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override;

private:
    Ref<VirtualCamera> camera;

    static void MakeRoom();
};
