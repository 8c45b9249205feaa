#pragma once
#include "engine/assets/Model.h"
#include "tools/bake/Figure.h"

/// Brings the poses of a clip recipe to a figure: its proportions, its ground, its loose parts.
/// `skin` is any level of the figure; whatever is lowest on it stands on the ground.
Clip BakeClip(const RecipeValue& recipe, const Figure& figure, const ModelLevel& skin);
