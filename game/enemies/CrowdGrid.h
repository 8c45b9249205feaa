#pragma once
#include <algorithm>
#include <cmath>
#include <span>
#include <vector>

#include "engine/core/Math.h"

/// Sorts a crowd into square cells, so that neighbours are found without looking at everybody. The map repeats after
/// `Side` cells: whoever it gives may still be too far away.
class CrowdGrid {
public:
    static constexpr int Side = 64;

    void Build(std::span<const Vec3> positions, float newCellSize);
    /// Calls `visit(first, end)` for runs of `Members` in the cells that a square around a point touches.
    template <class Visit>
    void ForRunsNear(const Vec3& center, float reach, Visit&& visit) const;
    std::span<const int> Members() const { return members; }  // places in the list it was built from, cell by cell

private:
    float cellSize = 1;
    std::vector<int> starts, members, cells;

    int CellAt(float metres) const { return int(std::floor(metres / cellSize)); }
    static int Wrapped(int cell) { return cell & (Side - 1); }
};

template <class Visit>
void CrowdGrid::ForRunsNear(const Vec3& center, float reach, Visit&& visit) const {
    if (members.empty()) return;
    const int left = CellAt(center.x - reach), bottom = CellAt(center.z - reach);
    const int width = std::min(CellAt(center.x + reach) - left + 1, Side);
    const int height = std::min(CellAt(center.z + reach) - bottom + 1, Side);
    const auto visitRun = [&](int row, int from, int to) {  // cells of one row lie one after another
        const int first = starts[size_t(row * Side + from)], end = starts[size_t(row * Side + to)];
        if (first < end) visit(first, end);
    };
    for (int i = 0; i < height; i++) {
        const int row = Wrapped(bottom + i), from = Wrapped(left), to = from + width;
        visitRun(row, from, std::min(to, Side));
        if (to > Side) visitRun(row, 0, to - Side);
    }
}
