#pragma once
#include "engine/scene/Object.h"

/// Pushes whoever is near out of its way, to both sides. It ends with its object's use: who wants it enables it anew.
class SideKnockbackAura : public Component {
public:
    float radius = 3, knockbackForce = 3;
    float tickRate = 0.1f;  // seconds between two pushes

    void OnEnable() override { timer = 0; }
    void OnUpdate() override;
    void OnDisable() override { SetEnabled(false); }

private:
    float timer = 0;

    Vec3 WayAside(const Vec3& position) const;
};
