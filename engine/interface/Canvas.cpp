#include "engine/interface/Canvas.h"

#include <algorithm>

#include "engine/cameras/Screen.h"
#include "engine/interface/Handler.h"
#include "engine/scene/Scene.h"
#include "engine/time/Time.h"

namespace {
PerScene<std::vector<Canvas*>> canvases;
}

Canvas& Canvas::Create(const std::string& name, int order) {
    Object& object = Object::Create(name);
    object.Add<Area>();
    Canvas& canvas = object.Add<Canvas>();
    canvas.order = order;
    canvas.Fit();
    return canvas;
}

std::span<Canvas* const> Canvas::InOrder() {
    std::vector<Canvas*>& all = canvases;
    const auto isLower = [](const Canvas* a, const Canvas* b) { return a->order < b->order; };
    // Sorting takes memory, and they rarely change.
    if (!std::ranges::is_sorted(all, isLower)) std::ranges::stable_sort(all, isLower);
    return all;
}

void Canvas::GoBack() {
    Guarded(*this, [this] { RunHandler(onBack); });
}

void Canvas::OnEnable() {
    canvases.Get().push_back(this);
    enabledAt = Time::Real();
}
void Canvas::OnDisable() {
    std::erase(canvases.Get(), this);
}

void Canvas::Fit() {
    if (inWorld) return;
    const Vec2 screen = Screen::Size(), room = turns ? Screen::SafeArea().size : screen;
    const Vec2 sheet = turns && room.x > room.y ? Vec2(Phone.y, Phone.x) : Phone;
    pixelsPerUnit = std::min(room.x / sheet.x, room.y / sheet.y);
    Get<Area>()->size = screen / pixelsPerUnit;
}

Vec2 Canvas::ToPixel(const Vec2& point) const {
    return Screen::Size() * 0.5f + point * pixelsPerUnit;
}
Vec2 Canvas::FromPixel(const Vec2& pixel) const {
    return (pixel - Screen::Size() * 0.5f) / pixelsPerUnit;
}

void SafeArea::Fit() {
    const Rect safe = Screen::SafeArea();
    const Vec2 screen = Screen::Size();
    Area& area = *Get<Area>();
    area.Fill();
    area.anchorMin = safe.corner / screen;
    area.anchorMax = safe.End() / screen;
}
