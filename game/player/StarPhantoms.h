#pragma once
#include <vector>

#include "engine/scene/Object.h"

/// After-images of light that run behind the hero while the invincibility star shines. They follow him from the moment
/// they are switched on, and go out by themselves with him.
namespace StarPhantoms {
std::vector<Ref<Object>> Create(Object& hero);
}
