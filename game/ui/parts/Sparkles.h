#pragma once
#include "engine/interface/Burst.h"

/// Pieces that leap out of whatever has just grown: "experience", "gold" or "diamond" of data/sparkles.json. The place
/// is a share of the parent's size.
Burst& AddSparkles(Object& parent, const std::string& kind, const Vec2& place = Vec2(0.5f));
/// Out of all of the parent, such as "perk".
Burst& AddSparklesOver(Object& parent, const std::string& kind);
