#pragma once
#include <string_view>

struct Material;

/// Shaders over the finished picture of the fight, by their names.
namespace PictureEffects {
void Add(std::string_view shader);
void Remove(std::string_view shader);
/// To give it values; missing if it isn't there.
Material* Find(std::string_view shader);
}  // namespace PictureEffects
