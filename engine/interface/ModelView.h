#pragma once
#include "engine/interface/Graphic.h"

/// Shows an object of the scene inside a panel: a weapon in the shop, the hero on the home screen.
class ModelView : public Graphic {
public:
    Ref<Object> subject;
    uint8_t subjectLayer = 30;  // only this view's camera sees it
    Vec3 from{0, 0.8f, 4};      // where the eye stands, from the subject
    Vec3 towards{0, 0.8f, 0};   // what it looks at, from the subject
    float fieldOfView = 30;
    int pixels = 384;  // height of the picture

    void Paint(Brush& brush, const Rect& box) override;

private:
    std::shared_ptr<Texture> texture;
};
