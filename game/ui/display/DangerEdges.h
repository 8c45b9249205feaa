#pragma once
#include "engine/interface/Widgets.h"

/// The edges of the picture glow red, as a heart beats: the hero is about to die.
class DangerEdges : public Component {
public:
    static DangerEdges& Create(Object& canvas);

    void OnEnable() override { age = 0; }
    void OnUpdate() override;

private:
    float age = 0;
};
