#include "engine/interface/Arrange.h"

#include <algorithm>

namespace {
/// Calls `visit(Area&)` for each element that takes part.
template <class Visit>
void ForEachElement(const Component& arranger, Visit&& visit) {
    for (Object* child : arranger.object.Children()) {
        Area* area = child->IsActiveSelf() ? child->Get<Area>() : nullptr;
        if (area) visit(*area);
    }
}

int CountElements(const Component& arranger) {
    int count = 0;
    ForEachElement(arranger, [&](Area&) { count++; });
    return count;
}

/// How large an element is or, if it fits its content, is about to be.
Vec2 SizeOf(Area& area) {
    if (auto* fit = area.Get<FitContent>()) fit->Fit();
    return area.Extent();
}

void Put(Area& area, const Vec2& center, const Vec2& size) {
    area.anchorMin = area.anchorMax = {0.5f, 0.5f};
    area.size = size;
    area.position = center + (area.pivot - 0.5f) * size;
}
}  // namespace

void FitContent::Fit() {
    auto* content = Get<Arranger>();
    Area& area = *Get<Area>();
    if (!content) return;
    const float room = (width ? widest : area.Extent().x) - 2 * margin.x;
    const Vec2 wish = content->Wish(room) + 2.0f * margin;
    const Vec2 change = wish - area.Extent();
    if (width) area.size.x += change.x;
    if (height) area.size.y += change.y;
}

Vec2 Row::Wish(float) {
    Vec2 size(0);
    int count = 0;
    ForEachElement(*this, [&](Area& area) {
        const Vec2 one = SizeOf(area);
        size = vertical ? Vec2(std::max(size.x, one.x), size.y + one.y) : Vec2(size.x + one.x, std::max(size.y, one.y));
        count++;
    });
    (vertical ? size.y : size.x) += gap * float(std::max(count - 1, 0));
    return size + Vec2(padding.x + padding.z, padding.y + padding.w);
}

void Row::Arrange() {
    const Vec2 all = Get<Area>()->Extent();
    const Vec2 room = all - Vec2(padding.x + padding.z, padding.y + padding.w);
    const Vec2 corner = -all * 0.5f + Vec2(padding.x, padding.y);
    const int along = vertical ? 1 : 0, across = 1 - along;
    const int count = CountElements(*this);
    if (count == 0) return;
    if (stretches) {  // first of all: how long a text or grid gets follows from how wide it is
        ForEachElement(*this, [&](Area& area) {
            Vec2 size = area.Extent();
            size[across] = room[across];
            Put(area, Vec2(0), size);
        });
    }
    if (taker) {
        Vec2 size = taker->Extent();
        size[along] = 0;
        Put(*taker, Vec2(0), size);
        size[along] = std::max(all[along] - Wish(room.x)[along], 0.0f);
        Put(*taker, Vec2(0), size);
    }
    const float used = Wish(room.x)[along] - (all - room)[along];
    const float share = (room[along] - gap * float(count - 1)) / float(count);
    // A row runs to the right, a column down.
    float pen = sharesSpace ? 0 : (room[along] - used) * (vertical ? 1 - align.y : align.x);
    ForEachElement(*this, [&](Area& area) {
        Vec2 size = area.Extent();
        if (sharesSpace) size[along] = share;
        Vec2 center;
        center[along] = vertical ? room.y - pen - size.y / 2 : pen + size.x / 2;
        center[across] = size[across] / 2 + (room[across] - size[across]) * align[across];
        Put(area, corner + center, size);
        pen += size[along] + gap;
    });
}

int Grid::ColumnsIn(float width) const {
    if (columns > 0) return columns;
    return std::max(1, int((width - padding.x - padding.z + gap.x) / (cell.x + gap.x)));
}

Vec2 Grid::Wish(float width) {
    const int count = CountElements(*this), across = std::min(ColumnsIn(width), std::max(count, 1));
    const int lines = (count + across - 1) / across;
    const Vec2 cells = cell * Vec2(across, lines) + gap * Vec2(across - 1, std::max(lines - 1, 0));
    return cells + Vec2(padding.x + padding.z, padding.y + padding.w);
}

void Grid::Arrange() {
    const Vec2 all = Get<Area>()->Extent();
    const int across = ColumnsIn(all.x), count = CountElements(*this);
    const float room = all.x - padding.x - padding.z;
    int next = 0;
    ForEachElement(*this, [&](Area& area) {
        const int line = next / across, inLine = std::min(across, count - line * across);
        const float width = float(inLine) * (cell.x + gap.x) - gap.x;
        const Vec2 topLeft = Vec2(-all.x / 2 + padding.x + (room - width) * align, all.y / 2 - padding.w);
        const Vec2 step = (cell + gap) * Vec2(next % across, line);
        Put(area, topLeft + Vec2(step.x + cell.x / 2, -step.y - cell.y / 2), cell);
        next++;
    });
}
