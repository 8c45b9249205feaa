#pragma once

/// The version that players see.
constexpr const char* AppVersion = "0.1.0";

/// Builds for players leave the developer tools' switches without effect.
#ifdef FOR_PLAYERS
constexpr bool IsDeveloperBuild = false;
#else
constexpr bool IsDeveloperBuild = true;
#endif
