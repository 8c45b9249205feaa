#include "engine/assets/ModelLibrary.h"

#include <exception>

#include "engine/assets/ModelFile.h"
#include "engine/core/Log.h"

namespace {
/// An eight-sided lump that nobody overlooks.
Model StandIn() {
    constexpr float Radius = 0.5f;
    constexpr Vec3 Directions[] = {Right, Up, Forward, {-1, 0, 0}, {0, -1, 0}, {0, 0, -1}};
    ModelLevel lump;
    for (const Vec3& direction : Directions) {
        lump.vertices.push_back(
            {.position = (direction + Up) * Radius, .normal = direction, .colour = {1, 0, 1}, .glow = 0.5f});
    }
    lump.indices = {0, 1, 2, 1, 3, 2, 3, 4, 2, 4, 0, 2, 1, 0, 5, 3, 1, 5, 4, 3, 5, 0, 4, 5};
    Model model;
    model.bounds = {Up * Radius, Vec3(Radius)};
    model.levels = {lump};
    return model;
}
}  // namespace

ModelLibrary::ModelLibrary(const std::string& folder) : folder(folder) {}

ModelLibrary& ModelLibrary::Shared() {
    static ModelLibrary library;
    return library;
}

const Model* ModelLibrary::Find(const std::string& name) {
    const std::lock_guard lock(mutex);
    std::unique_ptr<const Model>& kept = models[name];
    if (kept) return kept.get();
    Model model;
    try {
        model = LoadModelFile(Text(folder, "/", name, ".glb"));
    } catch (const std::exception& failure) {
        Log::Error("model '", name, "' can't be shown: ", failure.what());
        model = StandIn();
    }
    model.name = name;
    kept = std::make_unique<const Model>(std::move(model));
    return kept.get();
}

std::vector<const Model*> ModelLibrary::Loaded() {
    const std::lock_guard lock(mutex);
    std::vector<const Model*> loaded;
    for (const auto& [name, model] : models) loaded.push_back(model.get());
    return loaded;
}

size_t ModelLibrary::Count() {
    const std::lock_guard lock(mutex);
    return models.size();
}
