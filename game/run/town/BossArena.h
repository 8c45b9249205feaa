#pragma once

class Object;

/// Where a boss is fought: both parts come small or large, switched off, and grow or shrink to their size.
namespace BossArena {
/// A round floor that reaches 21 metres at a scale of 10.5.
Object& BuildFloor();
/// What keeps everybody on it: a ring 21 metres around and 8 metres high at a scale of 1.5.
Object& BuildBorder();
}  // namespace BossArena
