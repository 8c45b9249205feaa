#pragma once
#include "engine/interface/Brush.h"

/// An element that can be seen. What can be pressed, dragged or dropped on catches touches anyway.
class Graphic : public Component {
public:
    Color color{1};               // multiplies whatever it paints
    bool catchesTouches = false;  // they don't reach what lies behind it

    virtual void Paint(Brush& brush, const Rect& box) = 0;
};

/// Rules over an element and everything below it: one opacity, and whether it can be touched or used.
class Group : public Component {
public:
    float alpha = 1;
    bool usable = true;         // else its buttons are still, and look as ever
    bool blocksTouches = true;  // else only its buttons are touched, and all the rest goes through to what lies behind
    bool ignoresAbove = false;  // groups further up have no say
    bool hasNoBack = false;     // it is gone while it is turned away: one face of a card
};

/// Cuts off what reaches out of its area.
class Mask : public Component {
public:
    float margin = 0;
    float round = 0;  // of its corners
};

/// Says how large an element would like to be, and places what is below it.
class Arranger {
public:
    virtual ~Arranger() = default;
    /// The size that fits its content, given the width it may take.
    virtual Vec2 Wish(float width) = 0;
    virtual void Arrange() {}
};

/// A drawn plate: panel, button, badge, bar.
class Plate : public Graphic {
public:
    PlateStyle style;
    float fill = 1;  // how much of the width is there, from the left; its new end is as round as the old one

    void Paint(Brush& brush, const Rect& box) override;
};

/// A sign that everybody knows, in one colour with a thick edge.
class Sign : public Graphic {
public:
    SignShape shape = SignShape::Star;
    Color edge{0.10f, 0.06f, 0.14f, 1};
    float edgeWidth = 7;

    void Paint(Brush& brush, const Rect& box) override;
};

/// A picture from a texture: whole, in nine slices, or partly filled.
class Image : public Graphic {
public:
    enum class Filling { None, FromLeft, FromRight, FromBottom, FromTop, Clock };

    TexturePointer texture;
    Vec4 part{0, 0, 1, 1};  // of the texture: left, bottom, right, top
    Vec4 slices{0};         // widths of the borders that keep their size, in pixels of the texture; same order
    bool keepsAspect = false;
    float round = 0;  // of its corners
    Filling filling = Filling::None;
    float fill = 1;     // 0 to 1
    float grey = 0;     // takes the colour out, 0 to 1
    Material material;  // a shader of its own, if it names one

    void Paint(Brush& brush, const Rect& box) override;

private:
    void PaintSlices(Brush& brush, const Rect& box, Quad quad) const;
};
