#pragma once
#include "game/core/pools/Prefab.h"

/// Where a boss is fought. Floor and border come small or large, and grow or shrink to their size; all is switched off.
namespace BossArena {
constexpr float Radius = 21;  // metres from the middle to the border

/// A round floor that reaches 21 metres at a scale of 10.5.
Object& BuildFloor();
/// What keeps everybody on it: a ring 21 metres around and 8 metres high at a scale of 1.5.
Object& BuildBorder();
/// Islands of the sunken town, beyond the border: they rise wherever the hero comes near.
Prefab Rim();
}  // namespace BossArena
