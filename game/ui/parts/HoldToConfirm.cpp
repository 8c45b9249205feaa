#include "game/ui/parts/HoldToConfirm.h"

#include "game/core/Toast.h"

HoldButton& HoldToConfirm(Object& parent, std::string_view words, const Shades& colors, const Place& place) {
    HoldButton& button = Widgets::Hold(parent, words, colors, place, "buttons/held");
    button.onRefusal = [] { Toast::Refuse("Hold to confirm"); };
    return button;
}
