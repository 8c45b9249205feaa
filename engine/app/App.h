#pragma once
#include "engine/World.h"
#include "engine/app/Options.h"

/// Runs a world for people: in a window until they leave, or into a picture.
namespace App {
/// `fill` puts into the new world what the program is about. Returns the program's exit code: an error that was logged
/// on the way makes it a failure.
int Run(const Options& options, Callback<void(World&)> fill);
}  // namespace App
