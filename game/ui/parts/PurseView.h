#pragma once
#include "engine/interface/Widgets.h"
#include "engine/tween/Tween.h"
#include "game/core/Enums.h"

class Burst;

/// The player's coins and gems, side by side. It follows every change by itself; what was earned can be counted up in
/// sight of the player.
class PurseView : public Component {
public:
    Ref<Button> more;  // both numbers: a press asks for more

    static constexpr Vec2 Size{480, 92};
    static PurseView& Create(Object& parent, const Place& place);

    /// Runs from an earlier amount to the present one, and tells everyone when it is there.
    void Count(CurrencyType kind, int from, bool sparkles);

    void OnCreate() override;
    void OnEnable() override { Show(); }

private:
    struct Row {
        CurrencyType kind{};
        Ref<Label> number;
        Ref<Object> thing;
        Ref<Burst> sparkles;
        Tween counting;
    };
    std::array<Row, 2> rows;

    void Show();
    static int Amount(CurrencyType kind);
};
