#pragma once
#include <span>

#include "engine/picture/Frame.h"

/// One of everything that can be drawn. Whoever draws it before the first frame isn't held up later, when a shader, a
/// model or a letter would be new.
Frame Rehearsal(std::span<const Model* const> models);
