#pragma once
#include "engine/interface/Widgets.h"

/// What marks a tier everywhere, on cards, slots, signs and glows: green, blue, purple, orange; and red in a golden
/// frame for what has evolved.
namespace Tiers {
constexpr int Evolved = 4;

const Shades& Of(int tier);
/// A raised plate of a tier, on which something is shown.
Plate& Board(Object& parent, const std::string& name, int tier, const Place& place);
/// A place in the hero's hands or his bag, with what lies there.
Button& Slot(Object& parent, const std::string& model, int tier, const Place& place, int count = 1);
}  // namespace Tiers
