#pragma once
#include "tools/bake/Recipe.h"
#include "tools/bake/sound/Signal.h"

/// Mixes an effect's layers and brings every take to the same loudness.
std::vector<Signal> MixEffect(const RecipeValue& layers, const RecipeValue& mix);
