#pragma once
#include "engine/visuals/AirLayer.h"

/// What lies over the chapter's air, from the lowest to the highest.
namespace AirOrder {
enum { Weather, Night, Event, Screen };
}  // namespace AirOrder
