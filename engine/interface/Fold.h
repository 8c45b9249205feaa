#pragma once
#include "engine/interface/Graphic.h"

/// Two pages: one above the other on a phone, side by side in a wide window. What is admired or read lies on the first,
/// what is pressed on the second. On a canvas that turns, each has room for at least 960 x 960 units if they share
/// evenly.
class Fold : public Component, public Arranger {
public:
    Ref<Object> first, second;
    float upright = 0.5f, wide = 0.5f;  // the first one's share of the height, and in a wide window of the width

    bool IsWide() const;
    Canvas& GetCanvas() const { return *Get<Area>()->GetCanvas(); }

    Vec2 Wish(float) override { return Get<Area>()->Extent(); }
    void Arrange() override;
};
