#pragma once
#include <string>

#include "engine/assets/Model.h"

/// Runs the recipe of a figure, weapon or prop and makes everything the game needs of it; throws RecipeMistake.
/// Its words are in `clay/` beside the recipe's folder, its clips in `clips/`.
Model MakeModel(const std::string& recipeFile);

/// The same, written as a glTF file.
void BakeModel(const std::string& recipeFile, const std::string& outFile);
