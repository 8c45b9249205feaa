#pragma once
#include "engine/core/NamedEnum.h"
#include "engine/picture/Frame.h"

NAMED_ENUM(GradientAxis, X, Y, Z)
NAMED_ENUM(UvDirection, X, Y, Z)

/// Chooses by numbers of 0 and 1 in a material how its shader looks at a model.
namespace ShaderKeywordController {
void SetGradientAxis(Material& mat, GradientAxis axis);
void SetUvDirection(Material& mat, UvDirection uv);
}  // namespace ShaderKeywordController
