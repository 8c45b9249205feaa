#pragma once
#include "engine/scene/Object.h"

/// What circles an elite: shots of his own kind, wider apart while he is about to strike hard.
class OrbitingShots : public Component {
public:
    /// The other of their two widths.
    void Toggle();

    void OnCreate() override;
    void OnUpdate() override;

private:
    Ref<Object> ring;
    bool isWide = false;
};
