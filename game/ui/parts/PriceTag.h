#pragma once
#include "engine/interface/Widgets.h"
#include "game/save/Purse.h"

/// How prices look. Each payment has one colour everywhere: violet, pink, gold, blue, and green for what is free.
const Shades& ColorsOf(const Price& price);
/// For a label: the thing itself and how many.
std::string Written(const Price& price);

/// A button that says what it does, and what that costs.
Button& PressToPay(Object& parent, std::string_view words, const Price& price, const Place& place);
