#pragma once
#include <array>
#include <optional>
#include <span>

#include "engine/core/Math.h"

/// Where on the arena something can come down.
namespace LandingPlaces {
/// The ground below or slightly above a point, unless it is too steep or the top of a wall.
std::optional<Vec3> CheckGroundRaycast(const Vec3& point);
/// At an offset from a centre, or nearer to it where there is no ground.
Vec3 PulledIn(const Vec3& center, const Vec3& offset);
/// Where the hero will be after some seconds if he runs on as he does.
Vec3 AheadOfHero(float seconds);
/// Fills `places` with spots that are spread around a centre, and says how many there are: at least one.
int CollectScatterSpawnPositions(const Vec3& center, float maxRadius, float minSpacing, std::span<Vec3> places);
}  // namespace LandingPlaces
