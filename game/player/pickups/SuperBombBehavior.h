#pragma once
#include "engine/scene/Object.h"

/// Leaps out of a chest, falls, and at the first thing it touches hardly an enemy is left.
class SuperBombBehavior : public Component {
public:
    /// Switched off; the bullet manager's pool builds it.
    static Object& Build();

    void OnCreate() override;
    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override;
    void OnCollisionEnter(const Collision&) override;

private:
    bool isArmed = false, isFilmed = false;

    /// Near enough to be in the picture with it, and safe for a moment.
    bool IsHeroAloneWithIt() const;
    void Film(bool on);
    void EndRun() { object.SetActive(false); }
};
