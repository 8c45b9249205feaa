#pragma once
#include <optional>

#include "engine/core/Math.h"

/// Where the victor stands while his boss falls: on free ground as high as where he is, and far enough to see all of
/// him.
std::optional<Vec3> TryFindWinPlatformPosition(const Vec3& boss, const Vec3& hero);
