#include "tools/bake/Levels.h"

#include <meshoptimizer.h>

#include <algorithm>
#include <cmath>

namespace {
using Indices = std::vector<uint32_t>;

Indices Simplify(const ClayMesh& mesh, float error, size_t triangles = 0) {
    if (mesh.indices.empty()) return {};
    const float* positions = &mesh.vertices[0].position.x;
    const float scale = meshopt_simplifyScale(positions, mesh.vertices.size(), sizeof(ModelVertex));
    Indices result(mesh.indices.size());
    result.resize(meshopt_simplify(result.data(), mesh.indices.data(), mesh.indices.size(), positions,
                                   mesh.vertices.size(), sizeof(ModelVertex), triangles * 3, error / scale));
    return result;
}

void LeaveOutHidden(const ClayMesh& mesh, float depth, Indices& indices) {
    size_t kept = 0;
    for (size_t i = 0; i < indices.size(); i += 3) {
        if (mesh.IsHidden(&indices[i], depth)) continue;
        std::copy_n(&indices[i], 3, &indices[kept]);
        kept += 3;
    }
    indices.resize(kept);
}

/// Small lumps are eyes and teeth: they may stray less, or nothing is left of them.
float AllowedError(const Lump& lump, float error) {
    constexpr float Share = 0.5f;
    float thickest = 0;
    for (const Shape& shape : lump.shapes) {
        if (!shape.cut && !shape.paint) thickest = std::max(thickest, shape.Thickness());
    }
    return std::min(error, thickest * Share);
}

std::vector<Indices> SimplifyAll(const std::vector<Lump>& lumps, const std::vector<ClayMesh>& meshes,
                                 const LevelBudget& budget, float error) {
    std::vector<Indices> result(lumps.size());
    for (size_t i = 0; i < lumps.size(); i++) {
        if (budget.far ? lumps[i].onlyNear : lumps[i].onlyFar) continue;
        result[i] = Simplify(meshes[i], AllowedError(lumps[i], error));
        LeaveOutHidden(meshes[i], budget.hidden, result[i]);
    }
    return result;
}

int CountTriangles(const std::vector<Indices>& all) {
    size_t count = 0;
    for (const Indices& indices : all) count += indices.size() / 3;
    return int(count);
}

/// A vertex that is left speaks for all that went: its shade and colour become the mean of what is seen around it. With
/// few of them left the normal does, too, so that a flat top stays evenly lit up to its edge.
void TakeMeans(const ClayMesh& mesh, bool areFew, std::vector<ModelVertex>& left) {
    struct Sum {
        Vec3 colour{0}, normal{0};
        float shade = 0, count = 0;
    };
    std::vector<Sum> sums(left.size());
    const auto distanceTo = [](const ModelVertex& vertex) {
        return [&](const ModelVertex& other) { return LengthSquared(other.position - vertex.position); };
    };
    for (size_t i = 0; i < mesh.vertices.size(); i++) {
        if (mesh.depths[i] < 0) continue;
        const ModelVertex& gone = mesh.vertices[i];
        Sum& sum = sums[std::ranges::min_element(left, {}, distanceTo(gone)) - left.begin()];
        sum.colour += gone.colour;
        sum.normal += gone.normal;
        sum.shade += gone.shade;
        sum.count++;
    }
    for (size_t i = 0; i < left.size(); i++) {
        if (sums[i].count == 0) {
            left[i].shade = 1;
            continue;
        }
        left[i].colour = sums[i].colour / sums[i].count;
        left[i].shade = sums[i].shade / sums[i].count;
        if (areFew && sums[i].normal != Zero) left[i].normal = Normalize(sums[i].normal);
    }
}

/// Takes over the vertices that are still used, ordered for the graphics card.
void Append(const ClayMesh& mesh, const Indices& indices, bool isCoarse, ModelLevel& level) {
    if (indices.empty()) return;
    constexpr uint32_t Unused = ~0u;
    const uint32_t first = uint32_t(level.vertices.size());
    Indices ordered(indices.size()), numbers(mesh.vertices.size(), Unused);
    meshopt_optimizeVertexCache(ordered.data(), indices.data(), indices.size(), mesh.vertices.size());
    std::vector<ModelVertex> left;
    for (const uint32_t index : ordered) {
        if (numbers[index] == Unused) {
            numbers[index] = first + uint32_t(left.size());
            left.push_back(mesh.vertices[index]);
        }
        level.indices.push_back(numbers[index]);
    }
    TakeMeans(mesh, isCoarse, left);
    level.vertices.insert(level.vertices.end(), left.begin(), left.end());
}
}  // namespace

ModelLevel MakeLevel(const std::vector<Lump>& lumps, const std::vector<ClayMesh>& meshes, const LevelBudget& budget) {
    constexpr int Rounds = 9;
    constexpr float LargestError = 0.2f;
    float low = std::log(budget.error), high = std::log(LargestError);
    std::vector<Indices> best = SimplifyAll(lumps, meshes, budget, budget.error);
    if (CountTriangles(best) > budget.triangles) {
        for (int round = 0; round < Rounds; round++) {
            const float middle = (low + high) / 2;
            std::vector<Indices> tried = SimplifyAll(lumps, meshes, budget, std::exp(middle));
            const bool fits = CountTriangles(tried) <= budget.triangles;
            (fits ? high : low) = middle;
            if (fits || round == 0) best = std::move(tried);
        }
    }
    ModelLevel level;
    for (size_t i = 0; i < meshes.size(); i++) Append(meshes[i], best[i], budget.far, level);
    return level;
}

ModelLevel MakeShadowLevel(const std::vector<Lump>& lumps, int triangles) {
    constexpr float Cells = 30;  // along the longest side
    Lump whole;
    whole.dents = 0;
    for (const Lump& lump : lumps) {
        if (!lump.castsShade || lump.onlyFar) continue;
        for (const Shape& shape : lump.shapes) {
            if (!shape.cut && !shape.paint) whole.shapes.push_back(shape);
        }
    }
    whole.Enclose();
    const Vec3 size = whole.high - whole.low;
    whole.cell = std::max({size.x, size.y, size.z}) / Cells;
    const ClayMesh mesh(whole, {});
    ModelLevel level;
    Append(mesh, Simplify(mesh, 1e9f, triangles), true, level);
    return level;
}
