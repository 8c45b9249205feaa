#pragma once
#include <vector>

#include "engine/core/Record.h"
#include "engine/scene/Object.h"

/// How one layer of cloud shadows moves: each way along a path of its own, over and over. Lengths are shares of its
/// picture, so a way of 1 goes on without a seam; a shorter one has to end where it began.
struct CookieLayer {
    Vec2 cycleDurationUV{20};  // seconds
    std::vector<float> movementPathU{0, 1, 0}, movementPathV{0, 1, 0};
    Vec2 movementMagnitudeUV{0.1f};
    Vec2 movementTimeOffsetUV{0};  // shares of a cycle
    Vec2 texTilingUV{1};
    Vec2 texOffsetUV{0};

    RECORD(cycleDurationUV, movementPathU, movementPathV, movementMagnitudeUV, movementTimeOffsetUV, texTilingUV,
           texOffsetUV)

    /// Tiling and offset at a time.
    Vec4 At(double now) const;
};

/// Lets two layers of cloud shadows drift over each other.
class LightCookieMotion : public Component {
public:
    CookieLayer layer1, layer2{.texTilingUV = {2, 2}};

    /// So many times as fast as they are now; no shadow leaps.
    void Hurry(float times);

    void OnUpdate() override;
};
