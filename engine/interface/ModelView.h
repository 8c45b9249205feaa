#pragma once
#include "engine/interface/Graphic.h"

/// Shows a living object inside a panel: the hero on the home screen, a weapon that turns in the shop.
/// For a still picture of a model, an Image with its Portrait is enough.
class ModelView : public Graphic {
public:
    Vec3 from{0, 1.2f, 4.5f};  // where the eye stands, from the subject
    Vec3 towards{0, 0.8f, 0};  // what it looks at, from the subject
    float fieldOfView = 30;
    int pixels = 512;  // height of the picture

    /// Takes an object out of the world, to a place of its own that only this view sees.
    void Show(Object& newSubject);

    void Paint(Brush& brush, const Rect& box) override;

private:
    Ref<Object> subject;
    TexturePointer texture;
};
