#pragma once
#include <vector>

#include "engine/interface/Canvas.h"

/// Beside a canvas: while it is on, everything below that canvas is hidden, such as the fight's display.
class Alone : public Component {
public:
    void OnEnable() override { HideBelow(); }
    /// Some come later, such as a health bar that tells of a change: none is seen for a single frame.
    void OnLateUpdate() override { HideBelow(); }
    void OnDisable() override;

private:
    std::vector<Ref<Canvas>> hidden;

    void HideBelow();
};
