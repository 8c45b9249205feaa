#include "engine/cameras/Screen.h"

#include <algorithm>

namespace {
Vec2 size{1280, 720};
Vec4 notch{0};
float strip = 0;
bool isStripAtTop = false;
}  // namespace

Vec2 Screen::Size() {
    return size;
}
void Screen::SetSize(const Vec2& pixels) {
    size = {std::max(pixels.x, 1.0f), std::max(pixels.y, 1.0f)};
}
Rect Screen::SafeArea() {
    const Vec2 corner = size * Vec2(notch.x, notch.y),
               extent = size * Vec2(1 - notch.x - notch.z, 1 - notch.y - notch.w);
    const float lent = std::min(strip, extent.y / 4);
    return {corner + Vec2(0, isStripAtTop ? 0 : lent), extent - Vec2(0, lent)};
}
void Screen::SetStrip(float height, bool isAtTop) {
    strip = height;
    isStripAtTop = isAtTop;
}
void Screen::SetNotch(float left, float bottom, float right, float top) {
    notch = {left, bottom, right, top};
}
