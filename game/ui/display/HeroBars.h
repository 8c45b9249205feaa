#pragma once
#include "engine/interface/Widgets.h"

/// The hero's health and shield once more, right above his head, where the player looks anyway.
class HeroBars : public Component {
public:
    static HeroBars& Create();

    void SetHealth(float share);
    /// Hidden while he can't have any.
    void SetShield(float shield, float most);

    void OnEnable() override { Follow(); }
    void OnLateUpdate() override { Follow(); }

private:
    Ref<Gauge> health, shield;

    void Follow();
};
