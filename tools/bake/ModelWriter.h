#pragma once
#include <string>

#include "engine/assets/Model.h"

/// Writes a model as an ordinary binary glTF file; throws std::runtime_error if that fails.
/// glTF has the other hand, so everything is mirrored in x on the way out, as the loader does on the way in.
void WriteModel(const Model& model, const std::string& file);
