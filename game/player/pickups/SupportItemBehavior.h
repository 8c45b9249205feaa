#pragma once
#include "engine/scene/Object.h"
#include "game/player/pickups/IActiveable.h"

enum class GeneralSFXType : int;

/// A pickup that helps at once. It works a single time, when the hero comes near or touches it, and goes with its run.
class SupportItemBehavior : public Component, public IActiveable {
public:
    void Active() final;

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnTriggerEnter(Collider& other) override;

protected:
    bool hasActivated = false;

    virtual void Use() = 0;
    /// What all have in common: a sound and a burst of light.
    void Celebrate(GeneralSFXType sound) const;
    void Vanish();
    virtual void OnVanished() {}

    virtual void EndRun() { object.SetActive(false); }
};
