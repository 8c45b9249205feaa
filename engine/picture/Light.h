#pragma once
#include "engine/core/Math.h"

/// A written colour as linear light; alpha stays.
inline Vec4 Linear(const Color& c) {
    auto channel = [](float x) { return x * (x * (x * 0.305306f + 0.682171f) + 0.012523f); };
    return {channel(c.r), channel(c.g), channel(c.b), c.a};
}
