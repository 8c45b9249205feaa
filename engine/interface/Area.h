#pragma once
#include <optional>

#include "engine/scene/Object.h"

class Canvas;

inline constexpr Vec3 Left = -Right, Down = -Up;

/// Where something hangs within the element above it: {.hangs = Up + Left, .at = {20, -20}, .size = Vec2(110)}
/// It turns and grows about its own middle.
struct Place {
    Vec3 hangs{0};  // the edge or corner above that holds it by the same point of its own; unset: the middle
    Vec2 at{0};     // how far from there
    Vec2 size{0};
    bool spans = false;          // it is as wide as the element above, and its own width is added to that
    std::optional<Vec4> within;  // instead: it fills the element above, but for these margins (see Area::Fill)
    float turn = 0;              // degrees
};

/// A flat place: from the space of one element to the one around it.
struct Placement {
    Vec2 across{1, 0}, up{0, 1}, origin{0};

    Vec2 Point(const Vec2& p) const { return origin + across * p.x + up * p.y; }
    Vec2 Direction(const Vec2& d) const { return across * d.x + up * d.y; }
    /// Seen from behind, as the back of a card.
    bool IsTurnedAway() const { return across.x * up.y < across.y * up.x; }
    Placement operator*(const Placement& inner) const {
        return {Direction(inner.across), Direction(inner.up), Point(inner.origin)};
    }
    /// The way back. A place that is squeezed to nothing leads nowhere: far away.
    Vec2 Back(const Vec2& p) const;
};

/// Where an element of the interface lies within the one above it. The object's transform scales, turns and displaces
/// it from there: tweens and feedbacks that jolt or punch a figure do the same with a button. Turned about its upright
/// axis it gets narrow, and then shows its back.
class Area : public Component {
public:
    Vec2 anchorMin{0.5f}, anchorMax{0.5f};  // shares of the area above; where they differ, the size follows it
    Vec2 pivot{0.5f};                       // the point of itself that is placed, turned and scaled
    Vec2 position{0};                       // of the pivot, from its anchor
    Vec2 size{100};                         // beyond what the anchors span

    /// Stretches over the area above, less a margin on each side.
    Area& Fill(float margin = 0);
    Area& Fill(float left, float bottom, float right, float top);
    /// Hangs from one point of the area above, by the same point of its own.
    Area& Hang(const Vec2& anchor, const Vec2& position, const Vec2& size);
    Area& Put(const Place& place);

    Vec2 Extent() const;  // its size now
    Rect Box() const;     // in its own space, where the pivot is 0
    Area* Above() const;
    Canvas* GetCanvas() const;
    /// From its own space to the one of the area above, and to the canvas.
    Placement ToAbove() const;
    Placement ToCanvas() const;
    Vec2 PixelOf(const Vec2& ownPoint = Vec2(0)) const;
    Vec2 FromPixel(const Vec2& pixel) const;
    bool ContainsPixel(const Vec2& pixel) const { return Box().Contains(FromPixel(pixel)); }
};
