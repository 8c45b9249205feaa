#pragma once
#include <string>

#include "engine/assets/Model.h"

/// Reads a binary glTF file, the baker's or an artist's own; throws std::runtime_error with the reason if it can't.
/// Everything is mirrored in x on the way in, since glTF has the other hand.
Model LoadModelFile(const std::string& file);
