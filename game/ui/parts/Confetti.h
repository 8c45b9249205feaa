#pragma once
#include "engine/interface/Area.h"

/// Pieces in many colours leap out of a place right now.
void ThrowConfetti(Object& parent, const Place& place);
