#include "tools/bake/Bakery.h"

#include <algorithm>
#include <atomic>
#include <chrono>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <iterator>

#include "engine/core/Text.h"
#include "tools/bake/Parallel.h"
#include "tools/bake/Recipe.h"
#include "tools/bake/sound/SoundBaker.h"

namespace fs = std::filesystem;

namespace {
using Clock = std::chrono::steady_clock;

/// Recipes of one folder: what they become, what bakes them, and what else has a say in the result.
struct Kind {
    const char* folder;
    const char* outFolder;
    const char* extension;
    void (*bake)(const std::string& recipe, const std::string& out);
    std::vector<const char*> shared;   // folders of art/ whose words they use
    std::vector<const char*> sources;  // the baker's own code for them
};

const std::vector<Kind>& Kinds() {
    static const std::vector<Kind> kinds = {
        {"sounds", "sounds", ".wav", BakeEffect, {}, {"tools/bake/sound", "engine/sound/Wave.cpp"}},
        {"music", "music", ".wav", BakeMusic, {}, {"tools/bake/sound", "engine/sound/Wave.cpp"}},
    };
    return kinds;
}

struct Job {
    const Kind* kind;
    fs::path recipe, out, stamp;
};

std::string ReadFile(const fs::path& file) {
    std::ifstream stream(file, std::ios::binary);
    return {std::istreambuf_iterator<char>(stream), {}};
}

uint64_t Mix(uint64_t hash, const std::string& bytes) {
    for (const unsigned char byte : bytes) hash = (hash ^ byte) * 0x100000001b3;
    return hash;
}

/// The recipes and sources in a folder and its subfolders, or the one file that is named.
std::vector<fs::path> FilesIn(const fs::path& place) {
    std::vector<fs::path> files;
    if (fs::is_regular_file(place)) files.push_back(place);
    if (!fs::is_directory(place)) return files;
    for (const auto& entry : fs::recursive_directory_iterator(place)) {
        const fs::path ending = entry.path().extension();
        if (ending == ".lua" || ending == ".h" || ending == ".cpp") files.push_back(entry.path());
    }
    std::sort(files.begin(), files.end());
    return files;
}

uint64_t SharedHash(const Kind& kind, const fs::path& artFolder) {
    std::vector<fs::path> files;
    for (const char* folder : kind.shared) std::ranges::copy(FilesIn(artFolder / folder), std::back_inserter(files));
    const fs::path project = PROJECT_FOLDER;
    for (const char* source : kind.sources) std::ranges::copy(FilesIn(project / source), std::back_inserter(files));
    uint64_t hash = 0xcbf29ce484222325;
    for (const fs::path& file : files) hash = Mix(Mix(hash, file.filename().string()), ReadFile(file));
    return hash;
}

/// Bakes into a neighbouring file and renames it, so that a mistake leaves the old result alone.
void BakeOne(const Job& job) {
    const fs::path fresh = job.out.parent_path() / ("fresh-" + job.out.filename().string());
    job.kind->bake(job.recipe.string(), fresh.string());
    fs::rename(fresh, job.out);
}
}  // namespace

Bakery::Bakery(const std::string& artFolder, const std::string& outFolder)
    : artFolder(artFolder), outFolder(outFolder) {}

Bakery::Outcome Bakery::Bake(const std::vector<std::string>& names) const {
    std::atomic<int> baked = 0, unchanged = 0, mistakes = 0;
    std::vector<Job> jobs;
    std::vector<uint64_t> shared;
    for (const Kind& kind : Kinds()) {
        const uint64_t sharedHash = SharedHash(kind, artFolder);
        fs::create_directories(fs::path(outFolder) / kind.outFolder);
        for (const fs::path& recipe : FilesIn(fs::path(artFolder) / kind.folder)) {
            const std::string name = recipe.stem().string();
            if (!names.empty() && std::ranges::find(names, name) == names.end()) continue;
            const fs::path out = fs::path(outFolder) / kind.outFolder / (name + kind.extension);
            jobs.push_back({&kind, recipe, out, out.string() + ".stamp"});
            shared.push_back(sharedHash);
        }
    }
    Parallel(jobs.size(), [&](size_t i) {
        const Job& job = jobs[i];
        const std::string stamp = Text(Mix(shared[i], ReadFile(job.recipe)));
        if (fs::exists(job.out) && ReadFile(job.stamp) == stamp) {
            unchanged++;
            return;
        }
        const auto start = Clock::now();
        try {
            BakeOne(job);
            std::ofstream(job.stamp) << stamp;
            baked++;
            const std::chrono::duration<float> seconds = Clock::now() - start;
            std::printf("%s/%s %.2f s\n", job.kind->folder, job.recipe.stem().c_str(), seconds.count());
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
