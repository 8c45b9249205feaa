#pragma once
#include "engine/interface/Graphic.h"

/// A card that begins as a blank plate in the colour of its tier, until flames sweep over it. It does so in real time,
/// whenever the card is shown.
class UICardReveal : public Component {
public:
    float delay = 0, duration = 0.4f;  // seconds
    Color flameColor{1, 0.7f, 0.2f, 1}, coreColor{1, 1, 0.8f, 1};

    /// Lies over whatever is on the card by now.
    static UICardReveal& Create(Object& card, int tier);

    void OnEnable() override;
    void OnUpdate() override;

private:
    float elapsed = 0;

    void Show(float progress);
};
