#include "tools/bake/ModelBaker.h"

#include <algorithm>
#include <filesystem>
#include <iterator>
#include <optional>
#include <ranges>

#include "engine/core/Text.h"
#include "tools/bake/ClipBaker.h"
#include "tools/bake/Figure.h"
#include "tools/bake/Levels.h"
#include "tools/bake/ModelWriter.h"
#include "tools/bake/Parallel.h"
#include "tools/bake/Recipe.h"

namespace fs = std::filesystem;

namespace {
RecipeValue RunRecipe(const fs::path& artFolder, const fs::path& file, const char* global) {
    Recipe recipe;
    recipe.RunFolder((artFolder / "clay").string());
    recipe.Run(file.string());
    RecipeValue told = recipe.Global(global);
    if (!told.IsTable()) throw RecipeMistake(Text(file.string(), ": it makes nothing"));
    return told;
}

/// For close-ups and the shop, for the fight, for a crowd without a graphics card; the shadow caster comes last.
std::vector<LevelBudget> Budgets(const Figure& figure) {
    std::vector<int> triangles = figure.bends ? std::vector{7000, 1900, 520} : std::vector{2500, 700, 160};
    std::ranges::copy(figure.triangles | std::views::take(triangles.size()), triangles.begin());
    return {{.triangles = triangles[0], .error = 0.003f, .hidden = 0.05f},
            {.triangles = triangles[1], .error = 0.008f, .hidden = 0.04f},
            {.triangles = triangles[2], .error = 0.015f, .hidden = 0.025f, .far = true}};
}

void MakeLevels(const Figure& figure, Model& model) {
    const int shadowTriangles = figure.bends ? 80 : 32;
    std::vector<const Lump*> near, far;
    for (const Lump& lump : figure.lumps) {
        if (!lump.onlyFar) near.push_back(&lump);
        if (!lump.onlyNear) far.push_back(&lump);
    }
    std::vector<std::optional<ClayMesh>> made(figure.lumps.size());
    Parallel(made.size(), [&](size_t i) {
        const Lump& lump = figure.lumps[i];
        made[i].emplace(lump, lump.onlyFar ? far : near);
    });
    std::vector<ClayMesh> meshes;
    for (std::optional<ClayMesh>& mesh : made) meshes.push_back(std::move(*mesh));

    const std::vector<LevelBudget> budgets = Budgets(figure);
    model.levels.resize(budgets.size() + 1);
    Parallel(model.levels.size(), [&](size_t i) {
        model.levels[i] = i < budgets.size() ? MakeLevel(figure.lumps, meshes, budgets[i])
                                             : MakeShadowLevel(figure.lumps, shadowTriangles);
    });
}

void MakeClips(const Figure& figure, const fs::path& artFolder, Model& model) {
    for (const std::string& name : figure.clips) {
        const RecipeValue recipes = RunRecipe(artFolder, artFolder / "clips" / (name + ".lua"), "clips");
        for (const RecipeValue& recipe : recipes.items) {
            Clip clip = BakeClip(recipe, figure, model.levels[1]);
            const auto earlier = std::ranges::find(model.clips, clip.name, &Clip::name);
            if (earlier == model.clips.end())
                model.clips.push_back(std::move(clip));
            else
                *earlier = std::move(clip);  // in its place: a figure begins with its first clip
        }
    }
}
}  // namespace

Model MakeModel(const std::string& recipeFile) {
    const fs::path artFolder = fs::path(recipeFile).parent_path().parent_path();
    const Figure figure(RunRecipe(artFolder, recipeFile, "model"));
    Model model;
    model.name = fs::path(recipeFile).stem().string();
    if (figure.bends) {
        for (const FigureBone& bone : figure.bones) {
            const Vec3 parent = bone.parent < 0 ? Zero : figure.bones[bone.parent].joint;
            model.bones.push_back({bone.name, bone.parent, bone.joint - parent, NoTurn});
        }
    }
    model.points = figure.points;
    MakeLevels(figure, model);
    MakeClips(figure, artFolder, model);
    return model;
}

void BakeModel(const std::string& recipeFile, const std::string& outFile) {
    WriteModel(MakeModel(recipeFile), outFile);
}
