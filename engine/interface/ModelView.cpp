#include "engine/interface/ModelView.h"

void ModelView::Paint(Brush& brush, const Rect& box) {
    if (!subject || !subject->IsActive() || box.size.y <= 0) return;
    const int width = int(float(pixels) * box.size.x / box.size.y);
    if (!texture || texture->width != width) {
        texture = std::make_shared<Texture>();
        texture->width = width;
        texture->height = pixels;
    }
    const Vec3 place = subject->transform.Position();
    CameraView view;
    view.position = place + from;
    view.rotation = LookRotation(towards - from);
    view.fieldOfView = fieldOfView;
    view.layers = 1u << subjectLayer;
    view.target = texture;
    view.background = Color(0);
    brush.AddView(std::move(view));

    Quad quad;
    quad.corner = box.corner;
    quad.across = {box.size.x, 0};
    quad.up = {0, box.size.y};
    quad.texture = brush.Use(texture);
    brush.Add(quad);
}
