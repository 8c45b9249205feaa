#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/assets/Model.h"
#include "tools/bake/Clay.h"
#include "tools/bake/Recipe.h"

/// How a bone follows late: hair, scarves, bellies.
struct Looseness {
    float stiffness = 120;  // pull back to its place
    float damping = 7;      // the lower, the longer it swings
    float wind = 3;         // how far the figure's own speed blows it back
};

/// A bone of a recipe, at rest. Limbs are posed by where they point, the trunk by turning it.
struct FigureBone {
    std::string name;
    int parent = -1;
    Vec3 joint{0}, tail{0};
    bool limb = false;
    std::optional<Looseness> loose;

    /// -1 left, 1 right, 0 middle.
    int Side() const;
};

/// What a recipe tells about a model: bones, clay, named places, and where its clips come from.
struct Figure {
    std::vector<FigureBone> bones;  // at least one; a thing that doesn't bend has only "root"
    std::vector<Lump> lumps;
    std::vector<ModelPoint> points;
    std::vector<std::string> clips;  // names of clip recipes; later ones win
    std::vector<int> triangles;      // of each level, finest first; empty: as usual
    bool bends = false;

    /// Reads what the words left in `model`; throws RecipeMistake.
    explicit Figure(const RecipeValue& model);

    int FindBone(const std::string& name) const;

private:
    void ReadBones(const RecipeValue& model);
    void ReadPoints(const RecipeValue& model);
    void ReadLump(const RecipeValue& clay);
    void ReadShape(const RecipeValue& value, Lump& lump) const;
};
