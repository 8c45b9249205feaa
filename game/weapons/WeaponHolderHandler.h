#pragma once
#include "engine/scene/Object.h"
#include "game/core/Enums.h"

/// Carries the guns of one hand: it circles the hero's shoulder towards the point that the hand aims at, and looks
/// there. The hand reaches for it.
class WeaponHolderHandler : public Component {
public:
    WeaponSlotSide side = WeaponSlotSide::RightSide;
    Vec3 shoulder{0};  // about the hero
    float orbitRadius = 0.7f;
    float orbitSpeed = 15;    // share of the way that a second covers
    float maxXRotation = 60;  // degrees up and down
    Vec3 target{0};           // in the world

    void OnCreate() override;
    void OnEnable() override { Follow(1); }
    void OnLateUpdate() override;

private:
    void Follow(float share);
    Vec3 ShoulderOf(const Object& hero) const;
    void Show() { transform.SetLocalScale(1); }
    void Hide() { transform.SetLocalScale(0); }
};
