#pragma once
#include "engine/interface/Widgets.h"

/// A smaller page that opens above a menu: a question, or something to look up.
namespace Sheet {
/// Empty, over everything up to the given order. Escape and a press beside it call. Its parent is the canvas, with
/// which all of it goes.
Object& Open(const std::string& name, int above, Callback<void()> onBack);
/// The same with the hero's numbers, and a button that goes back.
Object& OpenStatistics(int above, Callback<void()> onBack);
}  // namespace Sheet
