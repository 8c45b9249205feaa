#pragma once
#include "engine/visuals/Visual.h"

/// Light that stands over a place, higher than the houses: there the hero has to go.
class LightPillar : public Visual {
public:
    Color color;
    float height = 20, radius = 2;  // metres

    explicit LightPillar(const Color& color) : color(color) {}
    void Show(Frame& frame) const override;
};
