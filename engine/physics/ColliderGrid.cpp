#include "engine/physics/ColliderGrid.h"

#include <algorithm>

/// With room for a fight everywhere, or each square would take memory on the day when it gets crowded.
ColliderGrid::ColliderGrid() {
    constexpr size_t Crowded = 32;
    for (auto& square : squares) square.reserve(Crowded);
}

const ColliderGrid::Entry& ColliderGrid::Refresh(Collider& collider) {
    const bool isNew = collider.place < 0;
    if (isNew) {
        collider.place = int(entries.size());
        entries.push_back({.collider = &collider});
        outlines.emplace_back();
    }
    Entry& entry = entries[size_t(collider.place)];
    entry.body = collider.GetBody();
    entry.shape = collider.WorldShape();
    const Bounds bounds = entry.shape.WorldBounds();
    const Vec3 low = bounds.Min(), high = bounds.Max();
    outlines[size_t(collider.place)] = {low, 0, high, uint8_t(collider.object.Layer()), collider.IsTrigger()};

    const Plot plot{SquareAt(low.x), SquareAt(low.z), SquareAt(high.x), SquareAt(high.z)};
    if (!isNew && plot == entry.plot) return entry;
    if (!isNew) Unlink(collider.place);
    entry.plot = plot;
    Link(collider.place);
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
        outlines[size_t(place)] = outlines[size_t(last)];
        entries[size_t(place)].collider->place = place;
        Link(place);
    }
    entries.pop_back();
    outlines.pop_back();
}

template <class Change>
void ColliderGrid::ForEachList(const Entry& entry, Change&& change) {
    const Plot& plot = entry.plot;
    if (plot.lastX - plot.firstX + plot.lastZ - plot.firstZ >= WideFrom) return change(wide);
    for (int z = plot.firstZ; z <= plot.lastZ; z++) {
        for (int x = plot.firstX; x <= plot.lastX; x++) change(Square(x, z));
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
