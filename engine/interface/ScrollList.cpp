#include "engine/interface/ScrollList.h"

#include <algorithm>
#include <cmath>

#include "engine/interface/Canvas.h"
#include "engine/time/Time.h"

Vec2 ScrollList::Play() const {
    return glm::max(content->Extent() - Get<Area>()->Extent(), Vec2(0));
}

Vec2 ScrollList::Offset() const {
    const Placement place = content->ToAbove();
    return Get<Area>()->Box().corner - place.Point(content->Box().corner);
}

void ScrollList::MoveTo(const Vec2& offset) {
    const Vec2 play = Play();
    Vec2 step = Offset() - glm::clamp(offset, Vec2(0), play);
    // Content that is smaller than its window lies at the top left.
    if (play.y == 0) step.y = Offset().y - (content->Extent().y - Get<Area>()->Extent().y);
    if (play.x == 0) step.x = Offset().x;
    if (!horizontal) step.x = 0;
    if (!vertical) step.y = 0;
    content->position += step;
    if (onScroll && step != Vec2(0)) onScroll();
}

Vec2 ScrollList::Position() const {
    if (!content) return {0, 1};
    const Vec2 play = Play(), offset = Offset();
    return {play.x > 0 ? Clamp01(offset.x / play.x) : 0, play.y > 0 ? Clamp01(offset.y / play.y) : 1};
}

void ScrollList::SetPosition(const Vec2& position) {
    if (content) MoveTo(Play() * glm::clamp(position, Vec2(0), Vec2(1)));
}

void ScrollList::Reveal(const Area& element, float seconds) {
    const Area& window = *Get<Area>();
    const Rect box = element.Box(), room = window.Box();
    const Vec2 low = window.FromPixel(element.PixelOf(box.corner)), high = low + box.size;
    const Vec2 from = Offset(), way = glm::max(high - room.End(), Vec2(0)) - glm::max(room.corner - low, Vec2(0));
    velocity = Vec2(0);
    gliding.Kill();
    if (seconds == 0) return MoveTo(from + way);
    gliding = Tween::Count(*this, 0.0f, 1, seconds, [=, this](float share) { MoveTo(from + way * share); });
    gliding.SetUnscaled();
}

bool ScrollList::TakesDrags(const Vec2& way) const {
    if (!IsLive()) return false;
    return std::abs(way.x) > std::abs(way.y) ? horizontal : vertical;
}

void ScrollList::OnDragBegin(const PointerEvent&) {
    dragged = true;
    gliding.Kill();
    velocity = Vec2(0);
}

void ScrollList::OnDrag(const PointerEvent& pointer) {
    const Canvas* canvas = Get<Area>()->GetCanvas();
    if (!content || !canvas) return;
    const Vec2 step = pointer.step / canvas->PixelsPerUnit();
    MoveTo(Offset() - step);
    const float seconds = std::max(Time::UnscaledDelta(), 0.001f);
    velocity = Lerp(velocity, step / seconds, 0.5f);
    if (step != Vec2(0)) lastMove = Time::Real();
}

void ScrollList::OnDragEnd(const PointerEvent&) {
    constexpr double Rest = 0.1;  // a finger that lay still for so long doesn't throw
    dragged = false;
    if (Time::Real() - lastMove > Rest) velocity = Vec2(0);
}

void ScrollList::OnUpdate() {
    if (!content) return;
    if (!dragged && velocity != Vec2(0)) {
        MoveTo(Offset() - velocity * Time::UnscaledDelta());
        velocity *= std::pow(slowsDown, Time::UnscaledDelta());
        if (Length(velocity) < 10) velocity = Vec2(0);
    }
    if (!dragged && velocity == Vec2(0)) MoveTo(Offset());  // the content may have shrunk
}

void ScrollList::OnDisable() {
    dragged = false;
    velocity = Vec2(0);
}

void ScrollList::Wheel(float notches) {
    constexpr float UnitsPerNotch = 120;
    if (!content) return;
    const float way = notches * UnitsPerNotch;
    MoveTo(Offset() + (vertical ? Vec2(0, way) : Vec2(-way, 0)));
}
