#pragma once
#include <string_view>

#include "engine/core/Math.h"

/// Blows that shake the main camera, by their names in data/shakes.json.
namespace CameraShake {
/// Reads them now, and not with the first blow of a fight.
void Load();
/// A shake that still runs begins anew.
void Play(std::string_view name, float intensity = 1);
void StopAll();
/// How far the view is moved (x right, y up) and rolled (z, in degrees) right now.
Vec3 Now();

void Advance(float seconds);
}  // namespace CameraShake
