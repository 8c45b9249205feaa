#include "engine/interface/ModelView.h"

#include "engine/animation/Animator.h"
#include "engine/interface/Canvas.h"
#include "engine/picture/Portrait.h"
#include "engine/scene/Scene.h"
#include "engine/visuals/ModelRenderer.h"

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

void ModelView::ShowPosed(Object& newSubject) {
    Show(newSubject);
    ModelRenderer& renderer = *newSubject.Get<ModelRenderer>();
    const Portrait::Sitting sitting = Portrait::SittingOf(*renderer.model);
    renderer.outline = OutlineMode::All;
    renderer.outlineColor = Color(0.1f, 0.05f, 0.13f, 1);
    renderer.outlineWidth = sitting.size * Portrait::Outline / 2;  // it is seen larger than a portrait
    newSubject.transform.SetRotation(sitting.turn);
    towards = sitting.middle;
    from = towards - Forward * sitting.distance;
    fieldOfView = Portrait::Lens;
}

Object& ModelView::ShowModel(const std::string& model) {
    Object& object = Object::Create(model);
    if (!object.Add<ModelRenderer>(model).model->clips.empty()) object.Add<Animator>(model);
    ShowPosed(object);
    object.SetActive(true);
    return object;
}

void ModelView::OnDestroy() {
    if (subject) subject->Destroy();
}

/// In steps, so that a panel that grows doesn't need a new texture in each frame.
int ModelView::PixelsFor(float height) const {
    constexpr float Step = 64;
    const Canvas* canvas = Get<Area>()->GetCanvas();
    const float onScreen = height * (canvas && !canvas->inWorld ? canvas->PixelsPerUnit() : 1);
    return pixels > 0 ? pixels : int(std::ceil(onScreen / Step) * Step);
}

void ModelView::Paint(Brush& brush, const Rect& box) {
    if (!subject || !subject->IsActive() || box.size.x <= 0 || box.size.y <= 0) return;
    const int height = PixelsFor(box.size.y);
    const int width = std::max(int(float(height) * box.size.x / box.size.y), 1);
    if (!texture || texture->width != width || texture->height != height) {
        texture = std::make_shared<const Texture>(Texture{.width = width, .height = height});
    }
    CameraView view;
    view.position = subject->transform.Position() + from;
    view.rotation = LookRotation(towards - from);
    view.fieldOfView = fieldOfView;
    view.nearDistance = std::min(view.nearDistance, Length(towards - from) / 4);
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
    quad.round = round;
    quad.texture = brush.Use(texture);
    brush.Add(quad);
}
