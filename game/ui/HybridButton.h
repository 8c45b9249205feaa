#pragma once
#include "engine/core/Callback.h"
#include "engine/interface/Graphic.h"
#include "engine/interface/PointerTakers.h"

/// For what nobody should do by accident: it is held until it is full. Meanwhile it grows and shakes. Keys need no such
/// care.
class HybridButton : public Component, public PressTaker {
public:
    float holdDuration = 0.5f;    // seconds
    float maxShakeStrength = 20;  // units
    float shakeSpeed = 40;        // radians in a second
    float maxScale = 1.15f;
    Ref<Plate> fill;  // shows how long it has been held
    Callback<void()> onTrigger;

    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override { LetGo(); }
    void OnPointerExit() override { LetGo(); }
    bool OnKey(std::string_view key) override;
    void OnUpdate() override;

private:
    bool isHolding = false;
    float holdTimer = 0;

    void Show(float share);
    void LetGo();
};
