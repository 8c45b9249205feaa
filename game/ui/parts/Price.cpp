#include "game/ui/parts/Price.h"

#include "game/ui/parts/Tiers.h"

const Shades& Price::Colors() const {
    static const Shades Pink{Hex("#ff8ad8"), Hex("#c22a9a")};
    switch (with) {
        case Payment::Materials:
            return Widgets::Quiet;
        case Payment::Gems:
            return Pink;
        case Payment::Film:
            return Tiers::Of(1);
        case Payment::Nothing:
            break;
    }
    return Tiers::Of(0);
}

std::string Price::Written() const {
    switch (with) {
        case Payment::Materials:
            return Text("<sprite=orb> ", amount);
        case Payment::Gems:
            return Text("<sprite=gem> ", amount);
        case Payment::Film:
            return "<sign=film>";
        case Payment::Nothing:
            break;
    }
    return "FREE";
}

Button& PressToPay(Object& parent, std::string_view words, const Price& price, const Place& place) {
    const bool signFirst = price.with == Payment::Film;
    const std::string cost = price.Written(), gap = words.empty() ? "" : "  ";
    const std::string text = signFirst ? Text(cost, gap, words) : Text(words, gap, cost);
    return Widgets::Press(parent, text, price.Colors(), place);
}
