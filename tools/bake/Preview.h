#pragma once
#include <string>

/// Draws baked models into a PNG without a graphics card, for whoever writes recipes.
/// All levels of detail from near and as the game's camera sees them; or, with the name of a clip, a strip of frames.
/// Throws std::runtime_error if there is no such model or clip.
void DrawPreview(const std::string& modelFile, const std::string& clip, const std::string& picture);
