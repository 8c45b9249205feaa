#pragma once
#include "engine/World.h"

/// A paved yard with blocks and crates, and the hero to run through it.
void FillPlayground(World& world);
