#include "engine/cameras/Screen.h"

#include <algorithm>

namespace {
Vec2 size{1280, 720};
Vec4 notch{0};
}  // namespace

Vec2 Screen::Size() {
    return size;
}
void Screen::SetSize(const Vec2& pixels) {
    size = {std::max(pixels.x, 1.0f), std::max(pixels.y, 1.0f)};
}
Rect Screen::SafeArea() {
    return {size * Vec2(notch.x, notch.y), size * Vec2(1 - notch.x - notch.z, 1 - notch.y - notch.w)};
}
void Screen::SetNotch(float left, float bottom, float right, float top) {
    notch = {left, bottom, right, top};
}
