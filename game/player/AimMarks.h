#pragma once
#include "engine/visuals/Visual.h"

/// Beside the hero's aim: a white ring below whoever a hand fires at. Red is danger, all other colours are help.
class AimMarks : public Visual {
public:
    void Show(Frame& frame) const override;
};
