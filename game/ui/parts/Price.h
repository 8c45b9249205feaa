#pragma once
#include "engine/interface/Widgets.h"

/// With what the player pays. Each has one colour everywhere: violet, pink, blue, and green for what is free.
enum class Payment { Materials, Gems, Film, Nothing };

/// What something costs.
struct Price {
    Payment with = Payment::Nothing;
    int amount = 0;

    const Shades& Colors() const;
    /// For a label: the thing itself and how many.
    std::string Written() const;
};

/// A button that says what it does, and what that costs.
Button& PressToPay(Object& parent, std::string_view words, const Price& price, const Place& place);
