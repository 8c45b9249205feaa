#pragma once
#include "engine/interface/Widgets.h"

class BossFightElementController;
class ClockFace;

/// Keeps the hero in sight, however the window is held: what is said stands above him, in a wide window below him,
/// where also the boss's bar finds its place beside the clock.
class DisplayLayout : public Component, public Arranger {
public:
    Ref<Area> messages;
    Ref<ClockFace> clock;
    Ref<BossFightElementController> boss;

    Vec2 Wish(float) override { return Get<Area>()->Extent(); }
    void Arrange() override;
};
