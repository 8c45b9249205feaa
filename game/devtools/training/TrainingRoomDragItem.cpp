#include "game/devtools/training/TrainingRoomDragItem.h"

#include <cmath>

#include "engine/tween/Tween.h"

/// Sideways the shelf moves.
bool TrainingRoomDragItem::TakesDrags(const Vec2& way) const {
    return way.y > std::abs(way.x);
}

void TrainingRoomDragItem::OnDragBegin(const PointerEvent& pointer) {
    Accept();
    Image& icon = Widgets::Picture(Get<Area>()->GetCanvas()->object, model, {260, 260});
    icon.color.a = 0.6f;
    itemIcon = icon.object;
    OnDrag(pointer);
}

void TrainingRoomDragItem::OnDrag(const PointerEvent& pointer) {
    if (itemIcon) itemIcon->Get<Area>()->position = Get<Area>()->GetCanvas()->FromPixel(pointer.place);
}

void TrainingRoomDragItem::ReturnToOriginalPosition() {
    constexpr float Seconds = 0.2f;
    if (!itemIcon) return;
    Area& icon = *itemIcon->Get<Area>();
    const Vec2 home = icon.GetCanvas()->FromPixel(Get<Area>()->PixelOf());
    Tween::To(icon, icon.position, home, Seconds).SetUnscaled().OnComplete([this] { Accept(); });
}

void TrainingRoomDragItem::Accept() {
    if (itemIcon) itemIcon->Destroy();
    itemIcon = nullptr;
}
