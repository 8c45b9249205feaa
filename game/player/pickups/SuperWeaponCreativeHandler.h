#pragma once
#include "engine/scene/Object.h"

class ModelRenderer;

/// The pickup that arms the hero with the super weapon. It shows all weapons in turn, and waits for his touch.
class SuperWeaponCreativeHandler : public Component {
public:
    void OnCreate() override;
    void OnEnable() override;
    void OnTriggerEnter(Collider& other) override;

private:
    ModelRenderer* renderer = nullptr;
    int currentIndex = 0;  // of the weapon that is shown
    bool hasTriggerEvent = false;

    Routine ShowAllWeapons();
    void EndRun() { object.SetActive(false); }
};
