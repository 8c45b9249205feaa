#pragma once
#include <vector>

#include "engine/picture/Frame.h"

/// Small frames that together show one of everything that can be drawn. Whoever draws them beforehand isn't held up
/// later, when a shader would be new.
std::vector<Frame> Rehearsal();
