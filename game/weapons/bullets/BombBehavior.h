#pragma once
#include "engine/scene/Object.h"

/// A small bomb that flies up, falls, and goes off at the first thing it touches once it is armed.
class BombBehavior : public Component {
public:
    float radius = 3;

    /// Switched off; the bullet manager's pool builds it.
    static Object& Build();

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnCollisionEnter(const Collision&) override;

private:
    bool isArmed = false;

    void Explode() const;
    void EndRun() { object.SetActive(false); }
};
