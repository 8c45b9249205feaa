#pragma once
#include "engine/interface/Widgets.h"

/// The hero's head, with his health and his shield beside it. When little is left it reddens and leans.
class HeroBadge : public Component {
public:
    static constexpr Vec2 Size{420, 160};
    static constexpr float Low = 0.1f;  // share of his health
    static inline const Color ShieldColor = Hex("#7fe3ff");

    static HeroBadge& Create(Object& parent, const Place& place);

    void SetHealth(float health, float most);
    /// Hidden while he can't have any.
    void SetShield(float shield, float most);
    /// The number glows green: he can have more health than before.
    void Praise();

private:
    Ref<Plate> head;
    Ref<Gauge> health, shield;
    Ref<Label> number;
};
