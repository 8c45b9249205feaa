#include "engine/physics/ColliderGrid.h"

#include <algorithm>

const ColliderGrid::Entry& ColliderGrid::Refresh(Collider& collider) {
    const bool isNew = collider.place < 0;
    if (isNew) {
        collider.place = int(entries.size());
        entries.push_back({.seen = 0, .collider = &collider});
    }
    Entry next = entries[size_t(collider.place)];
    next.shape = collider.WorldShape();
    const Bounds bounds = next.shape.WorldBounds();
    next.low = bounds.Min();
    next.high = bounds.Max();
    next.layer = 1u << collider.object.Layer();
    next.isTrigger = collider.IsTrigger();
    next.body = collider.GetBody();
    next.firstX = SquareAt(next.low.x);
    next.firstZ = SquareAt(next.low.z);
    next.lastX = SquareAt(next.high.x);
    next.lastZ = SquareAt(next.high.z);

    Entry& entry = entries[size_t(collider.place)];
    const bool isWhereItWas = !isNew && next.firstX == entry.firstX && next.firstZ == entry.firstZ &&
                              next.lastX == entry.lastX && next.lastZ == entry.lastZ;
    if (!isNew && !isWhereItWas) Unlink(collider.place);
    entry = next;
    if (!isWhereItWas) Link(collider.place);
    return entry;
}

void ColliderGrid::Remove(Collider& collider) {
    const int place = collider.place, last = int(entries.size()) - 1;
    if (place < 0) return;
    Unlink(place);
    collider.place = -1;
    if (place != last) {  // the last one fills the gap
        Unlink(last);
        entries[size_t(place)] = entries[size_t(last)];
        entries[size_t(place)].collider->place = place;
        Link(place);
    }
    entries.pop_back();
}

template <class Change>
void ColliderGrid::ForEachList(const Entry& entry, Change&& change) {
    if (IsWide(entry)) return change(wide);
    for (int z = entry.firstZ; z <= entry.lastZ; z++) {
        for (int x = entry.firstX; x <= entry.lastX; x++) change(Square(x, z));
    }
}

void ColliderGrid::Link(int place) {
    ForEachList(entries[size_t(place)], [place](std::vector<int>& list) { list.push_back(place); });
}

void ColliderGrid::Unlink(int place) {
    ForEachList(entries[size_t(place)], [place](std::vector<int>& list) {
        const auto found = std::find(list.begin(), list.end(), place);
        *found = list.back();
        list.pop_back();
    });
}
