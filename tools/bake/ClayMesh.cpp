/*
 * Turns a Lump into a skinned triangle mesh. Grid samples its distances, Span builds vertices and
 * triangles from the sign changes, and Smooth moves the vertices onto the surface and gives them
 * normals and colours. Shade then probes the neighbours for light and fills `depths`, which
 * SpreadShade and IsHidden read; Weigh ties each vertex to up to four bones. The steps build on
 * each other's results and must keep this order, and the lump's box must already be set by
 * Lump::Enclose.
 */
#include "tools/bake/ClayMesh.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <utility>

namespace {
constexpr float Far = 1e9f;

/// Distances to a lump at the corners of small cubes.
class Grid {
public:
    int width, height, depth;

    // Starts 2.5 cells before the box and ends beyond it, so the surface can close inside the
    // grid. A box 1 m wide with cells of 0.25 m gets 4 + 5 + 2 = 11 corners. The cell size must be
    // above zero.
    explicit Grid(const Lump& lump) : cell(lump.cell), origin(lump.low - Margin * lump.cell) {
        const Vec3 cells = (lump.high - lump.low) / cell + 2 * Margin + 2.0f;
        width = int(cells.x);
        height = int(cells.y);
        depth = int(cells.z);
        distances.resize(size_t(width) * height * depth);
        for (int z = 0; z < depth; z += Block) {
            for (int y = 0; y < height; y += Block) {
                for (int x = 0; x < width; x += Block) FillBlock(lump, x, y, z);
            }
        }
    }

    // x runs fastest, then y, then z. The cast comes first so that large grids don't overflow an
    // int.
    size_t Index(int x, int y, int z) const { return (size_t(z) * height + y) * width + x; }
    Vec3 Place(const Vec3& corner) const { return origin + corner * cell; }
    float operator()(int x, int y, int z) const { return distances[Index(x, y, z)]; }

private:
    static constexpr int Block = 6;
    static constexpr float Margin = 2.5f;

    float cell;
    Vec3 origin;
    std::vector<float> distances;

    /// A block far from the surface takes the distance of its middle for all its corners.
    void FillBlock(const Lump& lump, int x0, int y0, int z0) {
        // The middle lies between the third and fourth corner on each axis, at most 4.4 cells from
        // any corner of the block. Blocks are filled exactly within 9 cells plus 0.03 m of the
        // surface, so the coarse value elsewhere still has the right sign, which is all that is
        // needed there.
        const float middle = lump.Distance(Place(Vec3(x0, y0, z0) + (Block - 1) * 0.5f));
        const bool near = std::abs(middle) < cell * Block * 1.5f + 0.03f;
        for (int z = z0; z < std::min(z0 + Block, depth); z++) {
            for (int y = y0; y < std::min(y0 + Block, height); y++) {
                for (int x = x0; x < std::min(x0 + Block, width); x++) {
                    distances[Index(x, y, z)] = near ? lump.Distance(Place(Vec3(x, y, z))) : middle;
                }
            }
        }
    }
};

/// The middle of where the surface cuts the edges of a cube; false if it doesn't.
bool CutCube(const Grid& grid, int x, int y, int z, Vec3& middle) {
    float corners[8];
    int inside = 0;
    for (int i = 0; i < 8; i++) {
        // The bits of i pick the corner: 5 is binary 101, one step along x and one along z.
        corners[i] = grid(x + (i & 1), y + (i >> 1 & 1), z + (i >> 2));
        // Exactly zero counts as outside. Span tests the grid the same way, and the two must agree
        // or faces would miss their vertices.
        inside += corners[i] < 0;
    }
    if (inside == 0 || inside == 8) return false;
    Vec3 sum(0);
    int cuts = 0;
    for (int a = 0; a < 8; a++) {
        for (int axis = 0; axis < 3; axis++) {
            // Setting a bit leads to the corner further along that axis; where it is already set a
            // equals b, so each of the 12 edges is seen once.
            const int b = a | 1 << axis;
            if (a == b || (corners[a] < 0) == (corners[b] < 0)) continue;
            Vec3 cut(a & 1, a >> 1 & 1, a >> 2);
            // Where the distance crosses zero if it runs straight: -0.01 and 0.03 cut at 0.25. The
            // signs differ, so the divisor can't be zero.
            cut[axis] = corners[a] / (corners[a] - corners[b]);
            sum += cut;
            cuts++;
        }
    }
    middle = Vec3(x, y, z) + sum / float(cuts);
    return true;
}

// Returns Far when nothing is near. A lump is measured only if its box is closer than both half a
// metre and the best distance so far, so larger results are no exact distances. A null `except`
// leaves no lump out.
float DistanceToAll(const std::vector<const Lump*>& neighbours, const Vec3& point, const Lump* except) {
    constexpr float Reach = 0.5f;
    float distance = Far;
    for (const Lump* lump : neighbours) {
        if (lump == except || !lump->castsShade) continue;
        const Vec3 outside = glm::max(glm::max(lump->low - point, point - lump->high), Vec3(0));
        if (glm::length(outside) < std::min(distance, Reach)) distance = std::min(distance, lump->Distance(point));
    }
    return distance;
}
}  // namespace

// Shade needs the normals from Smooth, SpreadShade the depths from Shade, and Weigh the final
// positions.
ClayMesh::ClayMesh(const Lump& lump, const std::vector<const Lump*>& neighbours) : lump(lump), neighbours(neighbours) {
    Span();
    Smooth();
    Shade();
    SpreadShade();
    Weigh();
}

// Whether other lumps cover a triangle. Each corner must lie at least `depth` inside them, with
// `depth` given as a positive number.
bool ClayMesh::IsHidden(const uint32_t* corners, float depth) const {
    const Vec3 a = vertices[corners[0]].position, b = vertices[corners[1]].position, c = vertices[corners[2]].position;
    const float longest = std::max({Distance(a, b), Distance(b, c), Distance(c, a)});
    float deepest = 0;
    for (int i = 0; i < 3; i++) {
        const float cornerDepth = -depths[corners[i]];
        if (cornerDepth < depth) return false;
        deepest = std::max(deepest, cornerDepth);
    }
    // A corner buried deeper than the longest side is long has clay around it that reaches past
    // the whole triangle.
    if (deepest > longest) return true;
    // Otherwise the face could surface between its corners, so the centre, the middles of the
    // sides and three points towards the corners are tested. {4, 1, 1} is two thirds of a and a
    // sixth each of b and c.
    constexpr Vec3 Shares[] = {{1, 1, 1}, {1, 1, 0}, {0, 1, 1}, {1, 0, 1}, {4, 1, 1}, {1, 4, 1}, {1, 1, 4}};
    return std::ranges::all_of(Shares, [&](const Vec3& share) {
        const Vec3 between = (a * share.x + b * share.y + c * share.z) / (share.x + share.y + share.z);
        return DistanceToAll(neighbours, between, &lump) < 0;
    });
}

/// Surface nets: a vertex in each cube that is cut, a face across each edge that is cut.
void ClayMesh::Span() {
    const Grid grid(lump);
    // -1 marks a cube without a vertex.
    std::vector<int> numbers(size_t(grid.width) * grid.height * grid.depth, -1);
    const auto quad = [&](int a, int b, int c, int d, bool flip) {
        if (a < 0 || b < 0 || c < 0 || d < 0) return;
        // Swapping two opposite corners reverses the winding, so the face looks away from the clay
        // whichever end of the edge is inside.
        if (flip) std::swap(b, d);
        const auto distance = [&](int i, int j) { return Distance(vertices[i].position, vertices[j].position); };
        // Splits the quad along its shorter diagonal, which avoids long thin triangles.
        const bool shortFirst = distance(a, c) <= distance(b, d);
        for (const int i : {a, b, shortFirst ? c : d, shortFirst ? a : b, c, d}) indices.push_back(uint32_t(i));
    };
    for (int z = 0; z < grid.depth - 1; z++) {
        for (int y = 0; y < grid.height - 1; y++) {
            for (int x = 0; x < grid.width - 1; x++) {
                Vec3 middle;
                if (!CutCube(grid, x, y, z, middle)) continue;
                // Taken before the vertex is added, so it is that vertex's index.
                numbers[grid.Index(x, y, z)] = int(vertices.size());
                vertices.push_back({.position = grid.Place(middle)});
            }
        }
    }
    const auto at = [&](int x, int y, int z) { return numbers[grid.Index(x, y, z)]; };
    // Starts at 1 because the four cubes around an edge reach one step back on the other two axes.
    // Each edge is checked from its lower corner.
    for (int z = 1; z < grid.depth - 1; z++) {
        for (int y = 1; y < grid.height - 1; y++) {
            for (int x = 1; x < grid.width - 1; x++) {
                const bool in = grid(x, y, z) < 0;
                if (in != (grid(x + 1, y, z) < 0)) {
                    quad(at(x, y - 1, z - 1), at(x, y, z - 1), at(x, y, z), at(x, y - 1, z), !in);
                }
                if (in != (grid(x, y + 1, z) < 0)) {
                    quad(at(x - 1, y, z - 1), at(x - 1, y, z), at(x, y, z), at(x, y, z - 1), !in);
                }
                if (in != (grid(x, y, z + 1) < 0)) {
                    quad(at(x - 1, y - 1, z), at(x, y - 1, z), at(x, y, z), at(x - 1, y, z), !in);
                }
            }
        }
    }
}

/// Pulls the vertices onto the exact surface and reads normals and colours there.
void ClayMesh::Smooth() {
    constexpr int Pulls = 2;
    for (ModelVertex& vertex : vertices) {
        const Vec3 start = vertex.position;
        for (int i = 0; i < Pulls; i++) {
            const Vec3 gradient = lump.Gradient(vertex.position, lump.cell * 0.25f);
            const float steepness = LengthSquared(gradient);
            if (steepness < 1e-6f) break;
            // Distance divided by slope, in the gradient's direction: at distance 0.01 and slope
            // 0.5 the step is 0.02 long. The check above keeps a flat gradient from making it
            // endless, and the clamp holds each pull to half a cell.
            const Vec3 step = gradient * (lump.Distance(vertex.position) / steepness);
            vertex.position -= ClampLength(step, lump.cell * 0.5f);
        }
        if (Distance(vertex.position, start) > lump.cell) vertex.position = start;
        vertex.normal = Normalize(lump.Gradient(vertex.position, lump.cell * 0.35f));
        // A gradient that cancels out gives no direction, and Shade needs one to step along.
        if (vertex.normal == Zero) vertex.normal = Up;
        vertex.colour = lump.ColourAt(vertex.position);
        vertex.glow = lump.glow;
        vertex.gloss = lump.gloss;
    }
}

/// Feels along the normal how much clay is in the way of the light.
void ClayMesh::Shade() {
    constexpr float Steps[] = {0.03f, 0.07f, 0.14f, 0.26f};
    depths.resize(vertices.size());
    for (size_t i = 0; i < vertices.size(); i++) {
        ModelVertex& vertex = vertices[i];
        float blocked = 0, sum = 0, weight = 1;
        for (const float step : Steps) {
            // Nothing is excepted here, so a lump in the list can also shade its own folds. In the
            // open, the room at each step is about the step itself and nothing is blocked.
            const float room =
                std::min(DistanceToAll(neighbours, vertex.position + vertex.normal * step, nullptr), step);
            // Room 0.035 at step 0.07 blocks half. Inside clay the room is negative and may count
            // up to 1.2, and nearer steps weigh more.
            blocked += weight * Clamp(1 - room / step, 0, 1.2f);
            sum += weight;
            weight *= 0.8f;
        }
        vertex.shade = Clamp01(1 - 1.05f * blocked / sum);
        // Without its own lump this time: negative means the vertex lies under another one.
        depths[i] = DistanceToAll(neighbours, vertex.position, &lump);
    }
}

/// Evens the shade out among neighbours. Vertices under another lump have no say, or they would draw ragged seams.
void ClayMesh::SpreadShade() {
    constexpr int Rounds = 3;
    constexpr float Buried = -0.004f;
    for (int round = 0; round < Rounds; round++) {
        // Fresh sums in each round, so that all vertices read the last round's shade and their
        // order doesn't matter.
        std::vector<float> sums(vertices.size()), counts(vertices.size());
        for (size_t i = 0; i < indices.size(); i += 3) {
            for (size_t from = i; from < i + 3; from++) {
                if (depths[indices[from]] < Buried) continue;
                // A vertex also counts itself, once for each triangle it belongs to. Buried ones
                // still receive shade from the others.
                for (size_t to = i; to < i + 3; to++) {
                    sums[indices[to]] += vertices[indices[from]].shade;
                    counts[indices[to]]++;
                }
            }
        }
        for (size_t i = 0; i < vertices.size(); i++) {
            // Vertices whose triangles have only buried corners keep what they had.
            if (counts[i] > 0) vertices[i].shade = sums[i] / counts[i];
        }
    }
}

/// Clay follows the bones of the nearest shapes, with soft borders between them; a left leg never pulls at the right.
void ClayMesh::Weigh() {
    constexpr float Border = 0.09f;
    struct Pull {
        float distance;
        int bone, side;
    };
    std::vector<Pull> pulls;
    for (ModelVertex& vertex : vertices) {
        pulls.clear();
        for (const Shape& shape : lump.shapes) {
            if (shape.cut || shape.paint) continue;
            const float distance = shape.Distance(vertex.position);
            // Several shapes on one bone count as one pull with the smallest distance; its side is
            // that of the first such shape.
            const auto known = std::ranges::find(pulls, shape.bone, &Pull::bone);
            if (known == pulls.end()) {
                pulls.push_back({distance, shape.bone, shape.side});
            } else {
                known->distance = std::min(known->distance, distance);
            }
        }
        std::ranges::sort(pulls, {}, &Pull::distance);
        // Relies on the lump having at least one shape that is neither cut nor paint.
        const Pull nearest = pulls.front();
        std::erase_if(pulls, [&](const Pull& pull) {
            return pull.distance >= nearest.distance + Border || pull.side * nearest.side < 0;
        });
        if (pulls.empty()) pulls.push_back(nearest);
        // A vertex has four bone slots, and after the sort the nearest come first.
        if (pulls.size() > 4) pulls.resize(4);
        float shares[4] = {}, sum = 0;
        for (size_t i = 0; i < pulls.size(); i++) {
            // Falls to zero at the border, so a bone fades out before it is dropped. Distances 0
            // and 0.045 give shares 1 and 0.25, which become weights 204 and 51.
            const float nearness = 1 - (pulls[i].distance - nearest.distance) / Border;
            shares[i] = nearness * nearness;
            sum += shares[i];
        }
        int left = 255;
        // Runs backwards so that the nearest bone comes last and takes whatever rounding left
        // over; the weights then add up to exactly 255. Bone numbers must fit in a byte.
        for (size_t i = pulls.size(); i-- > 0;) {
            vertex.bones[i] = uint8_t(pulls[i].bone);
            vertex.weights[i] = uint8_t(i == 0 ? left : std::lround(255 * shares[i] / sum));
            left -= vertex.weights[i];
        }
    }
}
