#pragma once
#include <vector>

#include "engine/assets/Model.h"
#include "tools/bake/Clay.h"

/// The closed surface of one lump, as fine as its cells.
struct ClayMesh {
    std::vector<ModelVertex> vertices;
    std::vector<uint32_t> indices;
    std::vector<float> depths;  // distance of each vertex to the other lumps, negative under their skin

    /// `all` are the lumps of the figure; they press against this one and darken its folds.
    ClayMesh(const Lump& lump, const std::vector<Lump>& all);

private:
    void Span(const Lump& lump);
    void Smooth(const Lump& lump);
    void Shade(const Lump& lump, const std::vector<Lump>& all);
    void SpreadShade();
    void Weigh(const Lump& lump);
};
