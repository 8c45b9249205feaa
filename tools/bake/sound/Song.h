#pragma once
#include "tools/bake/Recipe.h"
#include "tools/bake/sound/Signal.h"

/// A stretch of stereo whose end leads back into its beginning.
struct MusicLoop {
    Signal left, right;
};

/// Plays all instruments' notes; what rings on past the last beat sounds at the first.
MusicLoop PlaySong(const RecipeValue& settings, const RecipeValue& instruments, float beats);
