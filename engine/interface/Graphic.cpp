#include "engine/interface/Graphic.h"

#include <algorithm>

void Plate::Paint(Brush& brush, const Rect& box) {
    if (fill <= 0) return;
    // What is there is seen through the same shape, pushed to the left: so the smallest share still shows its width.
    if (fill < 1) brush.Narrow({box.corner - Vec2(box.size.x * (1 - fill), 0), box.size}, style.round);
    brush.Plate(box, style);
}

void Sign::Paint(Brush& brush, const Rect& box) {
    Quad quad;
    quad.sign = shape;
    quad.corner = box.corner;
    quad.across = {box.size.x, 0};
    quad.up = {0, box.size.y};
    quad.edge = edge;
    quad.edgeWidth = edgeWidth;
    brush.Add(quad);
}

void Image::Paint(Brush& brush, const Rect& whole) {
    Rect box = whole;
    if (keepsAspect && texture && texture->height > 0) {
        const Vec2 pixels = Vec2(texture->width, texture->height) * Vec2(part.z - part.x, part.w - part.y);
        const Vec2 size = pixels * std::min(box.size.x / pixels.x, box.size.y / pixels.y);
        box = {box.corner + (box.size - size) * 0.5f, size};
    }
    Quad quad;
    quad.texture = texture ? brush.Use(texture) : -1;
    quad.grey = grey;
    quad.part = part;
    if (!material.shader.empty()) quad.material = brush.Use(material);
    if (slices != Vec4(0) && texture) return PaintSlices(brush, box, quad);

    Vec2 low(0), high(1);
    const float share = Clamp01(fill);
    switch (filling) {
        case Filling::None:
            break;
        case Filling::FromLeft:
            high.x = share;
            break;
        case Filling::FromRight:
            low.x = 1 - share;
            break;
        case Filling::FromBottom:
            high.y = share;
            break;
        case Filling::FromTop:
            low.y = 1 - share;
            break;
        case Filling::Clock:
            quad.fillAngle = 360 * share;
            break;
    }
    if (low.x >= high.x || low.y >= high.y) return;
    quad.round = round;
    quad.corner = box.corner + box.size * low;
    quad.across = {box.size.x * (high.x - low.x), 0};
    quad.up = {0, box.size.y * (high.y - low.y)};
    const Vec2 first(part.x, part.y), span(part.z - part.x, part.w - part.y);
    quad.part = {first + span * low, first + span * high};
    brush.Add(quad);
}

void Image::PaintSlices(Brush& brush, const Rect& box, Quad quad) const {
    const Vec2 pixels(texture->width, texture->height);
    const float shrink = std::min(
        {1.0f, box.size.x / std::max(slices.x + slices.z, 1.0f), box.size.y / std::max(slices.y + slices.w, 1.0f)});
    const float x[] = {0, slices.x * shrink, box.size.x - slices.z * shrink, box.size.x};
    const float y[] = {0, slices.y * shrink, box.size.y - slices.w * shrink, box.size.y};
    const float u[] = {part.x, part.x + slices.x / pixels.x, part.z - slices.z / pixels.x, part.z};
    const float v[] = {part.y, part.y + slices.y / pixels.y, part.w - slices.w / pixels.y, part.w};
    for (int row = 0; row < 3; row++) {
        for (int column = 0; column < 3; column++) {
            if (x[column + 1] <= x[column] || y[row + 1] <= y[row]) continue;
            quad.corner = box.corner + Vec2(x[column], y[row]);
            quad.across = {x[column + 1] - x[column], 0};
            quad.up = {0, y[row + 1] - y[row]};
            quad.part = {u[column], v[row], u[column + 1], v[row + 1]};
            brush.Add(quad);
        }
    }
}
