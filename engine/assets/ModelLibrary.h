#pragma once
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

#include "engine/assets/Model.h"
#include "engine/files/Folders.h"

/// Baked models by name, each loaded once and kept. Whatever is missing shows as a magenta lump.
class ModelLibrary {
public:
    explicit ModelLibrary(const std::string& folder = Folders::Baked() + "/models");

    /// Never empty; the same pointer for the same name, valid as long as the library.
    const Model* Find(const std::string& name);

    /// All that were asked for so far.
    std::vector<const Model*> Loaded();
    size_t Count();

    /// The one of the whole program.
    static ModelLibrary& Shared();

private:
    std::string folder;
    std::mutex mutex;
    std::map<std::string, std::unique_ptr<const Model>> models;
};
