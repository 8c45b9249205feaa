#pragma once
#include "engine/interface/Graphic.h"

class Label;

/// A bar that is filled as far as something is there. What goes stays in sight for a moment, in another colour.
class Gauge : public Component {
public:
    Ref<Plate> fill, gleam, loss;

    float Share() const { return share; }
    void Set(float newShare);
    /// Without showing what went.
    void Reset(float newShare);
    void SetColor(const Color& color);

    void OnUpdate() override;

private:
    float share = 1, before = 1;
    float waits = 0;  // seconds until the loss follows

    void Show();
};

/// A ring that runs out clockwise around a number, such as the seconds that are left.
class Dial : public Component {
public:
    Ref<Image> ring;
    Ref<Label> number;

    void Set(float share, int newNumber);
};
