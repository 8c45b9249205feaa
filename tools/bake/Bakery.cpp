/*
 * Turns the Lua recipes of an art folder into models and sounds and skips those whose inputs are
 * unchanged. Bake lists one Job for each recipe with a hash over the baking code, the shared
 * scripts of its Kind and the recipe itself, and compares that with the stamp file beside the
 * result. Name clashes are rejected first, then stale files are deleted, and only then do the jobs
 * run in parallel. A result is renamed into place before its stamp is written, so a stamp vouches
 * only for a finished file.
 */
#include "tools/bake/Bakery.h"

#include <algorithm>
#include <atomic>
#include <chrono>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <map>
#include <set>

#include "engine/core/Text.h"
#include "tools/bake/ModelBaker.h"
#include "tools/bake/Parallel.h"
#include "tools/bake/Recipe.h"
#include "tools/bake/sound/SoundBaker.h"

namespace fs = std::filesystem;

namespace {
using Clock = std::chrono::steady_clock;

/// Recipes of one folder: what they become, what bakes them, and whose words they use.
struct Kind {
    const char* folder;
    const char* outFolder;
    const char* extension;
    void (*bake)(const std::string& recipe, const std::string& out);
    // A change to a .lua file in one of these folders changes the hash of each recipe of this
    // kind.
    std::vector<const char*> shared;  // folders of art/
};

// The list is static because each Job keeps a pointer into it.
const std::vector<Kind>& Kinds() {
    static const std::vector<Kind> kinds = {{"figures", "models", ".glb", BakeModel, {"clay", "clips"}},
                                            {"weapons", "models", ".glb", BakeModel, {"clay"}},
                                            {"props", "models", ".glb", BakeModel, {"clay"}},
                                            {"effects", "models", ".glb", BakeModel, {"clay"}},
                                            {"sounds", "sounds", ".ogg", BakeEffect, {"synth"}},
                                            {"music", "music", ".ogg", BakeMusic, {"synth"}}};
    return kinds;
}

/// One recipe and what it becomes. The stamp lies beside that and holds the hash of everything that went into it.
struct Job {
    const Kind* kind;
    fs::path recipe, out, stamp;
    std::string hash;
};

// A file that can't be opened reads as empty, so a missing stamp simply doesn't match.
std::string ReadFile(const fs::path& file) {
    std::ifstream stream(file, std::ios::binary);
    return {std::istreambuf_iterator<char>(stream), {}};
}

// FNV-1a, chained by passing the last hash in again. The bytes must be unsigned, or those above
// 127 would be sign-extended and flip the upper bits too.
uint64_t Mix(uint64_t hash, std::string_view bytes) {
    for (const unsigned char byte : bytes) hash = (hash ^ byte) * 0x100000001b3;
    return hash;
}

/// Of the code that bakes: after a change there everything is baked anew.
constexpr std::string_view BakerHash =
#include <BakerHash.h>
    ;

// Looks at the folder itself, not at folders below it; a missing folder gives an empty list.
std::vector<fs::path> RecipesIn(const fs::path& folder) {
    std::vector<fs::path> recipes;
    if (!fs::is_directory(folder)) return recipes;
    for (const auto& entry : fs::directory_iterator(folder)) {
        if (entry.path().extension() == ".lua") recipes.push_back(entry.path());
    }
    // Directory order is unspecified, and the shared hash depends on the order of its files.
    std::ranges::sort(recipes);
    return recipes;
}

// File names go in as well as contents, so renaming a shared script also bakes its kind anew.
uint64_t SharedHash(const Kind& kind, const fs::path& artFolder) {
    uint64_t hash = Mix(0xcbf29ce484222325, BakerHash);
    for (const char* folder : kind.shared) {
        for (const fs::path& file : RecipesIn(artFolder / folder)) {
            hash = Mix(Mix(hash, file.filename().string()), ReadFile(file));
        }
    }
    return hash;
}

std::vector<Job> FindJobs(const fs::path& artFolder, const fs::path& outFolder) {
    std::vector<Job> jobs;
    for (const Kind& kind : Kinds()) {
        const uint64_t sharedHash = SharedHash(kind, artFolder);
        for (const fs::path& recipe : RecipesIn(artFolder / kind.folder)) {
            // figures/guard.lua becomes models/guard.glb, with models/guard.glb.stamp beside it.
            const fs::path out = outFolder / kind.outFolder / (recipe.stem().string() + kind.extension);
            jobs.push_back({&kind, recipe, out, out.string() + ".stamp", Text(Mix(sharedHash, ReadFile(recipe)))});
        }
    }
    return jobs;
}

/// What no recipe makes any more must not be found by the game either.
void RemoveLeftovers(const std::vector<Job>& jobs, const fs::path& outFolder) {
    // Four kinds share the models folder, so the wanted set has to cover the jobs of all kinds
    // before any folder is swept.
    std::set<fs::path> wanted;
    for (const Job& job : jobs) wanted.insert({job.out, job.stamp});
    for (const Kind& kind : Kinds()) {
        const fs::path folder = outFolder / kind.outFolder;
        // Baking relies on these folders too, as the fresh files are written straight into them.
        fs::create_directories(folder);
        std::vector<fs::path> found;
        // Collected first, so that nothing is removed while the iterator is still walking the
        // folder.
        for (const auto& entry : fs::directory_iterator(folder)) found.push_back(entry.path());
        for (const fs::path& file : found) {
            if (!wanted.contains(file)) fs::remove(file);
        }
    }
}

/// Recipes of different folders may become neighbours, where two of one name would overwrite each other.
void RejectTwins(const std::vector<Job>& jobs) {
    std::map<fs::path, fs::path> recipes;
    for (const Job& job : jobs) {
        const auto [first, isNew] = recipes.emplace(job.out, job.recipe);
        if (!isNew) throw RecipeMistake(Text(job.recipe.string(), ": has the same name as ", first->second.string()));
    }
}

/// Bakes into a neighbouring file and renames it, so that a mistake leaves the old result alone.
void BakeOne(const Job& job) {
    const auto start = Clock::now();
    // The prefix leaves the extension intact, and staying in the same folder keeps the rename
    // within one file system.
    const fs::path fresh = job.out.parent_path() / ("fresh-" + job.out.filename().string());
    job.kind->bake(job.recipe.string(), fresh.string());
    fs::rename(fresh, job.out);
    // Written last: if the run stops before this, the old stamp no longer matches a changed recipe
    // and it is baked again.
    std::ofstream(job.stamp) << job.hash;
    const std::chrono::duration<float> seconds = Clock::now() - start;
    std::printf("%s/%s %.2f s\n", job.kind->folder, job.recipe.stem().c_str(), seconds.count());
}
}  // namespace

Bakery::Bakery(const std::string& artFolder, const std::string& outFolder)
    : artFolder(artFolder), outFolder(outFolder) {}

Bakery::Outcome Bakery::Bake(const std::vector<std::string>& names) const {
    std::vector<Job> jobs = FindJobs(artFolder, outFolder);
    RejectTwins(jobs);
    RemoveLeftovers(jobs, outFolder);
    // Filtering comes after the sweep, or the results of recipes not asked for would be deleted as
    // leftovers. A name is compared with the file name without extension, in all kinds at once.
    if (!names.empty()) {
        std::erase_if(
            jobs, [&](const Job& job) { return std::ranges::find(names, job.recipe.stem().string()) == names.end(); });
    }
    // Atomic because the jobs count from several threads.
    std::atomic<int> baked = 0, unchanged = 0, mistakes = 0;
    Parallel(jobs.size(), [&](size_t i) {
        const Job& job = jobs[i];
        if (fs::exists(job.out) && ReadFile(job.stamp) == job.hash) {
            unchanged++;
            return;
        }
        // Errors are caught for each job, so the other recipes still get baked. A failed one keeps
        // its outdated or missing result and is tried again next time.
        try {
            BakeOne(job);
            baked++;
        } catch (const RecipeMistake& mistake) {
            mistakes++;
            std::fprintf(stderr, "%s\n", mistake.what());
        } catch (const std::exception& failure) {
            mistakes++;
            std::fprintf(stderr, "%s: %s\n", job.recipe.c_str(), failure.what());
        }
    });
    return {baked, unchanged, mistakes};
}
