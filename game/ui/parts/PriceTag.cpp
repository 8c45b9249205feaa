#include "game/ui/parts/PriceTag.h"

#include "game/ui/parts/FilmSign.h"
#include "game/ui/parts/Tiers.h"

const Shades& ColorsOf(const Price& price) {
    static const Shades Pink{Hex("#ff8ad8"), Hex("#c22a9a")}, Gold{Hex("#ffd84a"), Hex("#d68a10")};
    switch (price.with) {
        case Payment::Materials:
            return Widgets::Quiet;
        case Payment::Gems:
            return Pink;
        case Payment::Coins:
            return Gold;
        case Payment::Film:
            return Tiers::Of(1);
        case Payment::Nothing:
            break;
    }
    return Tiers::Of(0);
}

std::string Written(const Price& price) {
    switch (price.with) {
        case Payment::Materials:
            return Text("<sprite=orb> ", price.amount);
        case Payment::Gems:
            return Text("<sprite=gem> ", price.amount);
        case Payment::Coins:
            return Text("<sprite=coin> ", price.amount);
        case Payment::Film:
            return "<sign=film>";
        case Payment::Nothing:
            break;
    }
    return "FREE";
}

Button& PressToPay(Object& parent, std::string_view words, const Price& price, const Place& place) {
    const bool signFirst = price.with == Payment::Film;
    const std::string cost = Written(price), gap = words.empty() ? "" : "  ";
    const std::string text = signFirst ? Text(cost, gap, words) : Text(words, gap, cost);
    Button& button = Widgets::Press(parent, text, ColorsOf(price), place);
    if (price.with == Payment::Film) button.object.Add<FilmSign>();
    return button;
}
