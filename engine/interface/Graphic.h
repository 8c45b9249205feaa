#pragma once
#include "engine/interface/Brush.h"

/// An element that can be seen, and touched where nothing lies above it.
class Graphic : public Component {
public:
    Color color{1};  // multiplies whatever it paints
    bool catchesTouches = true;

    virtual void Paint(Brush& brush, const Rect& box) = 0;
};

/// Rules over an element and everything below it: one opacity, and whether it can be touched or used.
class Group : public Component {
public:
    float alpha = 1;
    bool usable = true;         // else its buttons are grey and still
    bool blocksTouches = true;  // else touches go through to what lies behind
    bool ignoresAbove = false;  // groups further up have no say
};

/// Cuts off what reaches out of its area.
class Mask : public Component {
public:
    float margin = 0;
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
    float fill = 1;  // how much of the width is there, from the left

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
