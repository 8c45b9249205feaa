#include "engine/interface/ModelView.h"

#include "engine/scene/Scene.h"

namespace {
constexpr int StudioLayer = 30;
constexpr Vec3 FirstStudio{0, -500, 0}, NextStudio{50, 0, 0};  // far below the world, out of each other's sight
PerScene<int> studios;
}  // namespace

void ModelView::Show(Object& newSubject) {
    subject = newSubject;
    subject->SetLayerOfAll(StudioLayer);
    subject->transform.SetPosition(FirstStudio + NextStudio * float(studios.Get()++));
}

void ModelView::Paint(Brush& brush, const Rect& box) {
    if (!subject || !subject->IsActive() || box.size.y <= 0) return;
    const int width = std::max(int(float(pixels) * box.size.x / box.size.y), 1);
    if (!texture || texture->width != width) {
        texture = std::make_shared<const Texture>(Texture{.width = width, .height = pixels});
    }
    CameraView view;
    view.position = subject->transform.Position() + from;
    view.rotation = LookRotation(towards - from);
    view.fieldOfView = fieldOfView;
    view.layers = 1u << StudioLayer;
    view.target = texture;
    view.background = Color(0);
    view.inStudio = true;
    view.shadows = false;
    brush.AddView(std::move(view));

    Quad quad;
    quad.corner = box.corner;
    quad.across = {box.size.x, 0};
    quad.up = {0, box.size.y};
    quad.texture = brush.Use(texture);
    brush.Add(quad);
}
