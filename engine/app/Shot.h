#pragma once
#include "engine/app/Playthrough.h"

/// Plays without a window, into one PNG.
namespace Shot {
/// False if the picture can't be written; the log says why.
bool Take(Playthrough& playthrough, const Options& options);
}  // namespace Shot
