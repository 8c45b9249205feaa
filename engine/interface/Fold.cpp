#include "engine/interface/Fold.h"

bool Fold::IsWide() const {
    const Vec2 room = Get<Area>()->Extent();
    return room.x > room.y;
}

void Fold::Arrange() {
    const Vec2 room = Get<Area>()->Extent();
    const bool isWide = IsWide();
    const float height = room.y - header;
    const float right = takes.x > 0 ? takes.x : room.x / 2, below = takes.y > 0 ? takes.y : height / 2;
    if (isWide) {
        first->Get<Area>()->Fill(0, 0, right, 0);
        second->Get<Area>()->Fill(room.x - right, 0, 0, header);
        top->Get<Area>()->Fill(room.x - right, height, 0, 0);
    } else {
        first->Get<Area>()->Fill(0, below, 0, header);
        second->Get<Area>()->Fill(0, 0, 0, room.y - below);
        top->Get<Area>()->Fill(0, height, 0, 0);
    }
}
