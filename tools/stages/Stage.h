#pragma once
#include <span>
#include <string>

#include "engine/World.h"

/// A small situation to look at and play with: `./stage crates`.
///
/// STAGE(crates, "crates drop on a slope") { ... } is all there is to write. The body finds `world`, which is empty,
/// and `words`, which stood behind the name on the command line.
struct Stage {
    using Words = std::span<const std::string>;

    const char* name;
    const char* shows;
    void (*fill)(World& world, Words words);

    Stage(const char* name, const char* shows, void (*fill)(World& world, Words words));

    /// All there are, by name.
    static std::span<const Stage* const> All();
    static const Stage* Find(std::string_view name);
};

#define STAGE(name, shows)                                      \
    static void Fill_##name(World& world, Stage::Words words);  \
    static const Stage name##_stage{#name, shows, Fill_##name}; \
    static void Fill_##name([[maybe_unused]] World& world, [[maybe_unused]] Stage::Words words)
