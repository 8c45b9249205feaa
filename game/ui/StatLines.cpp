#include "game/ui/StatLines.h"

void AddStatLines(Object& parent, std::span<const StatLine> stats, const Vec2& cell) {
    constexpr Color Shade(0, 0, 0, 0.2f);
    const Color colors[] = {Hex("#ff6a5a"), Widgets::Cream, Hex("#3dff6a")};
    Grid& grid = parent.Add<Grid>();
    grid.cell = cell;
    grid.gap = {cell.x * 0.06f, 0};
    grid.columns = 2;
    for (size_t i = 0; i < stats.size(); i++) {
        const StatLine& stat = stats[i];
        Object& line = Widgets::Box(parent, stat.name, cell).object;
        if (i / 2 % 2) line.Add<Plate>().style = Widgets::BarePlate(Shade, Shade, 16);
        const Place room{.within = Vec4(8, 0, 8, 0)};
        Widgets::Write(line, stat.name, std::max(cell.y * 0.68f, Label::Smallest), room, Hex("#cfc0f0")).style.align.x =
            0;
        Widgets::Write(line, stat.value, cell.y * 0.76f, room, colors[stat.change + 1]).style.align.x = 1;
    }
}
