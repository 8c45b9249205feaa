#pragma once
#include "engine/interface/Area.h"
#include "engine/picture/Frame.h"

/// How a drawn plate looks: chunky and rounded, with a thick dark edge and a lip below, as of a toy's button.
struct PlateStyle {
    Color top{1}, bottom{1};
    Color edge{0.10f, 0.06f, 0.14f, 1};
    float edgeWidth = 7;
    float round = 28;
    float lip = 0;     // how far the plate stands out: its darker side shows below
    float shadow = 0;  // how far a soft dark copy falls below
};

/// Turns elements into quads of a frame. It knows the place, opacity and mask of the one that paints right now.
class Brush {
public:
    Placement place;
    Color tint{1};
    float grey = 0;
    Vec4 mask{-1e9f, -1e9f, 1e9f, 1e9f};  // left, bottom, right, top on the canvas
    int cutout = -1;                      // a rounded mask, in the frame

    explicit Brush(Frame& frame) : frame(frame) {}

    void Plate(const Rect& box, const PlateStyle& style);
    /// Adds a quad whose corner and sides are in the element's own space.
    void Add(Quad quad);
    int Use(const TexturePointer& texture) { return frame.Use(texture); }
    int Use(const Material& material);
    /// A camera of the element's own, drawn before the screen's.
    void AddView(CameraView view);
    /// Nothing that is painted from now on leaves this box. Of several with round corners the last one counts.
    void Narrow(const Rect& box, float round = 0);

private:
    Frame& frame;
};
