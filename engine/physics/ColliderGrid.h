#pragma once
#include <vector>

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"

/// Finds the colliders near a place. The ground plan is cut into squares that repeat every 128 metres.
class ColliderGrid {
public:
    /// The squares that something lies on.
    struct Plot {
        int firstX, firstZ, lastX, lastZ;

        bool operator==(const Plot&) const = default;
    };
    struct Entry {
        Collider* collider;
        Body* body;
        Shape shape;
        Plot plot;
    };
    ColliderGrid();
    const std::vector<Entry>& Entries() const { return entries; }

    /// A collider is new, or was moved or changed.
    const Entry& Refresh(Collider& collider);
    void Remove(Collider& collider);

    /// Calls `visit(const Entry&)` for all that may touch a box on its way along a line.
    template <class Visit>
    void Search(const Bounds& box, const Vec3& way, const Filter& filter, Visit&& visit);

private:
    static constexpr float SquareSize = 2;
    static constexpr int Squares = 64;   // along each side
    static constexpr int WideFrom = 24;  // squares in width and depth together: kept apart, asked by everyone

    /// What a search looks at first, kept small and close together.
    struct Outline {
        Vec3 low;
        uint32_t seen;  // by the last search that came by
        Vec3 high;
        uint8_t layer;
        bool isTrigger;

        /// One decision for all six sides: nobody could guess them one by one.
        bool IsApart(const Vec3& otherLow, const Vec3& otherHigh) const {
            return (low.x > otherHigh.x) | (high.x < otherLow.x) | (low.z > otherHigh.z) | (high.z < otherLow.z) |
                   (low.y > otherHigh.y) | (high.y < otherLow.y);
        }
    };

    std::vector<Entry> entries;
    std::vector<Outline> outlines;                // of the same entries
    std::vector<int> squares[Squares * Squares];  // places of entries
    std::vector<int> wide;
    uint32_t search = 0;

    static int SquareAt(float meters) { return int(std::floor(meters / SquareSize)); }
    std::vector<int>& Square(int x, int z) { return squares[(z & (Squares - 1)) * Squares + (x & (Squares - 1))]; }
    template <class Change>
    void ForEachList(const Entry& entry, Change&& change);
    void Link(int place);
    void Unlink(int place);
};

template <class Visit>
void ColliderGrid::Search(const Bounds& box, const Vec3& way, const Filter& filter, Visit&& visit) {
    search++;
    const Vec3 start = box.center, end = start + way;
    const Vec3 low = glm::min(start, end) - box.extents, high = glm::max(start, end) + box.extents;
    const auto ask = [&](size_t place) {
        Outline& outline = outlines[place];
        if (outline.IsApart(low, high) || outline.seen == search) return;
        outline.seen = search;
        if (!(filter.layers >> outline.layer & 1) || (outline.isTrigger && !filter.triggers)) return;
        visit(std::as_const(entries[place]));
    };
    const auto askAll = [&](const std::vector<int>& places) {
        for (const int place : places) ask(size_t(place));
    };
    constexpr float Wide = Squares * SquareSize / 2;  // so many squares hold almost everybody, and most of them twice
    if (high.x - low.x >= Wide || high.z - low.z >= Wide) {
        for (size_t place = 0; place < entries.size(); place++) ask(place);
        return;
    }
    askAll(wide);
    // Row by row, only as far as the way crosses each.
    const int lastRow = SquareAt(high.z);
    for (int row = SquareAt(low.z); row <= lastRow; row++) {
        float from = start.x, to = end.x;
        if (way.z != 0) {
            const float near = (float(row) * SquareSize - box.extents.z - start.z) / way.z;
            const float far = (float(row + 1) * SquareSize + box.extents.z - start.z) / way.z;
            from = start.x + way.x * Clamp01(near);
            to = start.x + way.x * Clamp01(far);
        }
        const int last = SquareAt(std::max(from, to) + box.extents.x);
        for (int x = SquareAt(std::min(from, to) - box.extents.x); x <= last; x++) askAll(Square(x, row));
    }
}
