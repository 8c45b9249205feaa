#pragma once
#include <vector>

#include "engine/interface/Canvas.h"

/// Beside a canvas: while it is on, everything below that canvas is hidden, such as the fight's display.
class Alone : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;

private:
    std::vector<Ref<Canvas>> hidden;
};
