#pragma once
#include "engine/interface/Widgets.h"

class BossFightElementController;
class ClockFace;

/// Keeps the hero in sight, however the window is held. Upright all that is said stands above him. In a wide window it
/// stands below him, or in the corner while a boss is there, and the clock moves aside, so that his own texts have
/// room.
class DisplayLayout : public Component, public Arranger {
public:
    Ref<Area> messages;
    Ref<ClockFace> clock;
    Ref<BossFightElementController> boss;

    Vec2 Wish(float) override { return Get<Area>()->Extent(); }
    void Arrange() override;
};
