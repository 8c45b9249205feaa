#pragma once
#include "engine/core/Math.h"

/// The measures of the screen. They are known without a window too, since much in the game depends on what is in view.
namespace Screen {
Vec2 Size();  // pixels
void SetSize(const Vec2& pixels);
inline float Aspect() {
    return Size().x / Size().y;
}

/// The part that no notch, rounded corner or system bar covers, in pixels.
Rect SafeArea();
/// How much of each edge is covered, as shares of the screen; a test plays a phone with it.
void SetNotch(float left, float bottom, float right, float top);
/// So many pixels of it are lent to something else along its lower edge, or its upper one.
void SetStrip(float height, bool isAtTop = false);
}  // namespace Screen
