#include "engine/interface/Fold.h"

bool Fold::IsWide() const {
    const Vec2 room = Get<Area>()->Extent();
    return room.x > room.y;
}

void Fold::Arrange() {
    Area &one = *first->Get<Area>(), &two = *second->Get<Area>();
    one.Fill();
    two.Fill();
    if (IsWide()) {
        one.anchorMax.x = two.anchorMin.x = wide;
    } else {
        one.anchorMin.y = two.anchorMax.y = 1 - upright;
    }
}
