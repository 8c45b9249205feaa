#pragma once
#include <span>
#include <string>
#include <vector>

#include "engine/interface/Widgets.h"

/// One of the hero's values, as a player reads it.
struct StatLine {
    std::string name, value;
    int change = 0;  // since the run began: 1 is better, -1 worse
};

/// All that players know by name, as the hero's are now.
std::vector<StatLine> HeroStatLines();
/// Lists them in a grid that is there already, two to a line: the better ones green, the worse ones red.
void AddStatLines(Object& parent, std::span<const StatLine> stats, const Vec2& cell);
