#pragma once
#include <string>

#include "engine/interface/Graphic.h"

/// Shows a living object inside a panel: the hero on the home screen, a weapon that turns in the shop.
/// For a still picture of a model, an Image with its Portrait is enough.
class ModelView : public Graphic {
public:
    Vec3 from{0, 1.2f, 4.5f};  // where the eye stands, from the subject
    Vec3 towards{0, 0.8f, 0};  // what it looks at, from the subject
    float fieldOfView = 30;
    int pixels = 0;   // height of the picture; 0: as many as it takes on the screen
    float round = 0;  // of its corners

    /// Takes an object out of the world, to a place of its own that only this view sees. It ends with the view.
    void Show(Object& newSubject);
    /// The same with a model's thick edge, turned and framed as in its portrait.
    void ShowPosed(Object& newSubject);
    /// A new object with that model, posed; it moves if it can.
    Object& ShowModel(const std::string& model);

    void Paint(Brush& brush, const Rect& box) override;
    void OnDestroy() override;

private:
    Ref<Object> subject;
    TexturePointer texture;

    int PixelsFor(float height) const;
};
