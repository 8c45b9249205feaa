#include "engine/interface/Area.h"

#include <cmath>

#include "engine/interface/Canvas.h"

Vec2 Placement::Back(const Vec2& p) const {
    const float area = across.x * up.y - across.y * up.x;
    if (std::abs(area) < 1e-9f) return Vec2(1e9f);
    const Vec2 way = p - origin;
    return Vec2(way.x * up.y - way.y * up.x, way.y * across.x - way.x * across.y) / area;
}

Area& Area::Fill(float margin) {
    return Fill(margin, margin, margin, margin);
}

Area& Area::Fill(float left, float bottom, float right, float top) {
    anchorMin = {0, 0};
    anchorMax = {1, 1};
    size = {-left - right, -bottom - top};
    position = Vec2(left, bottom) + size * pivot;
    return *this;
}

Area& Area::Hang(const Vec2& anchor, const Vec2& place, const Vec2& extent) {
    anchorMin = anchorMax = pivot = anchor;
    position = place;
    size = extent;
    return *this;
}

Area& Area::Put(const Place& place) {
    transform.SetLocalRotation(AngleAxis(place.turn, Forward));
    pivot = Vec2(0.5f);
    if (place.within) return Fill(place.within->x, place.within->y, place.within->z, place.within->w);
    const Vec2 way(place.hangs);
    anchorMin = anchorMax = way * 0.5f + 0.5f;
    size = place.size;
    position = place.at - way * size * 0.5f;
    if (place.spans) {
        anchorMin.x = 0;
        anchorMax.x = 1;
        position.x = place.at.x;
    }
    return *this;
}

Area* Area::Above() const {
    const Object* parent = object.Parent();
    return parent ? parent->Get<Area>() : nullptr;
}

Canvas* Area::GetCanvas() const {
    return object.FindInParents<Canvas>();
}

Vec2 Area::Extent() const {
    const Area* above = anchorMin == anchorMax ? nullptr : Above();
    return above ? size + above->Extent() * (anchorMax - anchorMin) : size;
}

Rect Area::Box() const {
    const Vec2 extent = Extent();
    return {-pivot * extent, extent};
}

Placement Area::ToAbove() const {
    const Area* above = Above();
    if (!above) return {};
    const Rect outer = above->Box();
    const Vec2 anchor = outer.corner + outer.size * (anchorMin + (anchorMax - anchorMin) * pivot);
    const Quat& turn = transform.LocalRotation();
    const Vec3& scale = transform.LocalScale();
    return {Vec2(turn * Right) * scale.x, Vec2(turn * Up) * scale.y,
            anchor + position + Vec2(transform.LocalPosition())};
}

Placement Area::ToCanvas() const {
    const Area* above = Above();
    return above ? above->ToCanvas() * ToAbove() : Placement{};
}

Vec2 Area::PixelOf(const Vec2& ownPoint) const {
    const Canvas* canvas = GetCanvas();
    const Vec2 point = ToCanvas().Point(ownPoint);
    return canvas ? canvas->ToPixel(point) : point;
}

Vec2 Area::FromPixel(const Vec2& pixel) const {
    const Canvas* canvas = GetCanvas();
    return ToCanvas().Back(canvas ? canvas->FromPixel(pixel) : pixel);
}
