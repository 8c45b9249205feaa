#pragma once
#include "engine/interface/Graphic.h"

/// Light in the colours of a tier that sweeps over a card once, in real time.
class ShopCardReveal : public Component {
public:
    float delayBeforeStart = 0, duration = 0.8f;  // seconds
    Color sweepColor{1}, glowColor{1, 0.85f, 0.5f, 1};

    /// Lies over whatever is on the card by now.
    static ShopCardReveal& Create(Object& card, int tier);

    void OnEnable() override;
    void OnUpdate() override;

private:
    float time = 0;
};
