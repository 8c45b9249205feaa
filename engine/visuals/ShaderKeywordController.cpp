#include "engine/visuals/ShaderKeywordController.h"

#include "engine/core/Text.h"

namespace {
/// One keyword of a family is on, the others are off.
template <class Choice>
void Choose(Material& mat, std::string_view family, Choice chosen) {
    for (const Choice one : MembersOf<Choice>) mat.Set(Text(family, NameOf(one)), float(one == chosen));
}
}  // namespace

void ShaderKeywordController::SetGradientAxis(Material& mat, GradientAxis axis) {
    Choose(mat, "_GRADIENT_AXIS_", axis);
}

void ShaderKeywordController::SetUvDirection(Material& mat, UvDirection uv) {
    Choose(mat, "_UV_DIRECTION_", uv);
}
