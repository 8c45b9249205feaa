#pragma once
#include "engine/interface/Widgets.h"

/// A button for what can't be taken back. Whoever only taps it is told what it wants.
HoldButton& HoldToConfirm(Object& parent, std::string_view words, const Shades& colors, const Place& place);
