#pragma once
#include "engine/interface/Graphic.h"
#include "engine/interface/PointerTakers.h"
#include "engine/tween/Tween.h"

/// A window onto content that is larger than itself; dragged, thrown, or turned by the wheel. Give it a Mask.
class ScrollList : public Component, public DragTaker {
public:
    Ref<Area> content;  // below this element
    bool horizontal = false, vertical = true;
    float slowsDown = 0.135f;  // share of the speed that is left after a second
    Callback<void()> onScroll;
    Vec2 velocity{0};  // units a second

    /// 0 to 1 in each direction, with 1 at the top or the right.
    Vec2 Position() const;
    void SetPosition(const Vec2& position);
    /// Moves no farther than it takes to show an element of the content, at once or in so many seconds.
    void Reveal(const Area& element, float seconds = 0);
    bool IsDragged() const { return dragged; }

    bool TakesDrags(const Vec2& way) const override;
    void OnDragBegin(const PointerEvent&) override;
    void OnDrag(const PointerEvent& pointer) override;
    void OnDragEnd(const PointerEvent&) override;
    void OnUpdate() override;
    void OnDisable() override;
    void Wheel(float notches);

private:
    bool dragged = false;
    Tween gliding;
    double lastMove = 0;  // of the finger, in real time

    /// How far the content can go to the left and up before its end shows.
    Vec2 Play() const;
    /// How far its bottom left corner lies left of and below the window's.
    Vec2 Offset() const;
    void MoveTo(const Vec2& offset);
};
