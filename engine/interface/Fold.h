#pragma once
#include "engine/interface/Graphic.h"

/// Two pages: one above the other on a phone, side by side in a wide window. What is admired or read lies on the first,
/// what is pressed on the second. On a canvas that turns, each has room for at least 960 x 960 units if they share
/// evenly. Above them can lie a strip for what is always in sight; in a wide window it spares the first page.
class Fold : public Component, public Arranger {
public:
    Ref<Object> first, second, top;
    Vec2 takes{0};     // what the second page needs: width in a wide window, height in an upright one; 0: half of it
    float header = 0;  // height of the strip

    bool IsWide() const;
    Canvas& GetCanvas() const { return *Get<Area>()->GetCanvas(); }

    Vec2 Wish(float) override { return Get<Area>()->Extent(); }
    void Arrange() override;
};
