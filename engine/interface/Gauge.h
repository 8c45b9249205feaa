#pragma once
#include "engine/interface/Graphic.h"

class Label;

/// A bar that is filled as far as something is there. What goes stays in sight for a moment, in another colour; what
/// comes is marked first and then filled up.
class Gauge : public Component {
public:
    Ref<Plate> fill, gleam, change;

    float Share() const { return share; }
    void Set(float newShare);
    /// Without showing what went or came.
    void Reset(float newShare);
    void SetColor(const Color& color);

    void OnUpdate() override;

private:
    float share = 1;
    float from = 1;  // what moves towards it began here
    float age = 0;   // seconds since it began; below 0 it still waits

    void Show();
};

/// A ring that runs out clockwise around a number, such as the seconds that are left.
class Dial : public Component {
public:
    Ref<Image> ring;
    Ref<Label> number;

    void Set(float share, int newNumber);
};
