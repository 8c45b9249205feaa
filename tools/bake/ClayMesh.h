#pragma once
#include <vector>

#include "engine/assets/Model.h"
#include "tools/bake/Clay.h"

/// The closed surface of one lump, as fine as its cells.
struct ClayMesh {
    std::vector<ModelVertex> vertices;
    std::vector<uint32_t> indices;
    std::vector<float> depths;  // distance of each vertex to the other lumps, negative under their skin

    /// `neighbours` are the lumps of the figure, this one too: they press against it and darken its folds.
    ClayMesh(const Lump& lump, const std::vector<const Lump*>& neighbours);

    /// Whether the corners of a triangle lie deeper than this under other clay, and all between them is covered.
    bool IsHidden(const uint32_t* corners, float depth) const;

private:
    const Lump& lump;
    std::vector<const Lump*> neighbours;

    void Span();
    void Smooth();
    void Shade();
    void SpreadShade();
    void Weigh();
};
