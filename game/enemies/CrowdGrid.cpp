#include "game/enemies/CrowdGrid.h"

void CrowdGrid::Build(std::span<const Vec3> positions, float newCellSize) {
    cellSize = newCellSize;
    starts.assign(size_t(Side) * Side + 1, 0);
    cells.resize(positions.size());
    members.resize(positions.size());
    for (size_t i = 0; i < positions.size(); i++) {
        cells[i] = Wrapped(CellAt(positions[i].z)) * Side + Wrapped(CellAt(positions[i].x));
        starts[size_t(cells[i])]++;
    }
    int sum = 0;
    for (int& start : starts) start = sum += start;  // for now where the cell ends
    for (size_t i = positions.size(); i-- > 0;) members[size_t(--starts[size_t(cells[i])])] = int(i);
}
