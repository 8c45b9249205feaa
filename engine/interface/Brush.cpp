#include "engine/interface/Brush.h"

#include <algorithm>

namespace {
Color Darker(const Color& color, float share) {
    return {Vec3(color) * share, color.a};
}
}  // namespace

void Brush::Add(Quad quad) {
    quad.corner = place.Point(quad.corner);
    quad.across = place.Direction(quad.across);
    quad.up = place.Direction(quad.up);
    quad.top *= tint;
    quad.bottom *= tint;
    quad.edge.a *= tint.a;
    if (quad.letter == 0) {
        const float scale = Length(place.up);
        quad.edgeWidth *= scale;
        quad.round *= scale;
    }
    quad.mask = mask;
    quad.cutout = cutout;
    quad.grey = std::max(quad.grey, grey);
    frame.quads.push_back(quad);
}

void Brush::Plate(const Rect& box, const PlateStyle& style) {
    Quad quad;
    quad.across = {box.size.x, 0};
    quad.round = std::min(style.round, std::min(box.size.x, box.size.y) / 2);
    if (style.shadow > 0) {
        quad.corner = box.corner - Vec2(0, style.shadow);
        quad.up = {0, box.size.y};
        quad.top = quad.bottom = {0.03f, 0.01f, 0.06f, 0.35f * style.top.a};
        Add(quad);
    }
    quad.corner = box.corner;
    quad.edge = style.edge;
    quad.edgeWidth = style.edgeWidth;
    if (style.lip > 0) {
        quad.up = {0, box.size.y};
        quad.top = quad.bottom = Darker(style.bottom, 0.62f);
        Add(quad);
        quad.corner.y += style.lip;
    }
    quad.up = {0, box.size.y - style.lip};
    quad.top = style.top;
    quad.bottom = style.bottom;
    Add(quad);
}

int Brush::Use(const Material& material) {
    frame.materials.push_back(material);
    return int(frame.materials.size()) - 1;
}

void Brush::AddView(CameraView view) {
    frame.cameras.insert(frame.cameras.begin(), std::move(view));
}

void Brush::Narrow(const Rect& box, float round) {
    if (round > 0) {
        cutout = int(frame.cutouts.size());
        frame.cutouts.push_back({place.Point(box.corner), place.across * box.size.x, place.up * box.size.y,
                                 std::min(round, std::min(box.size.x, box.size.y) / 2) * Length(place.up)});
    }
    Vec2 low(1e9f), high(-1e9f);
    for (const Vec2& share : {Vec2(0, 0), Vec2(1, 0), Vec2(0, 1), Vec2(1, 1)}) {
        const Vec2 corner = place.Point(box.corner + box.size * share);
        low = glm::min(low, corner);
        high = glm::max(high, corner);
    }
    mask = {std::max(mask.x, low.x), std::max(mask.y, low.y), std::min(mask.z, high.x), std::min(mask.w, high.y)};
}
