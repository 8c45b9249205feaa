#pragma once
#include "engine/core/Callback.h"
#include "engine/interface/Graphic.h"
#include "engine/interface/PointerTakers.h"

/// Something to press. One handler at a time: setting a new one replaces the old.
class Button : public Component, public PressTaker {
public:
    bool interactable = true;
    bool takesFocus = true;  // of keys and gamepad
    Callback<void()> onClick;
    Callback<void()> onRefusal;  // pressed while it isn't interactable

    bool IsPressed() const { return pressed; }
    /// How far the plate is drawn from its place, in units: a finger holds it down.
    virtual Vec2 Shift() const;

    bool TakesPresses() const override { return (interactable || onRefusal) && IsLive(); }
    bool TakesFocus() const override { return takesFocus && interactable; }
    void OnPointerDown(const PointerEvent&) override { pressed = true; }
    void OnPointerUp(const PointerEvent&) override { pressed = false; }
    void OnClick() override;
    void OnDisable() override { pressed = false; }

private:
    bool pressed = false;
};

/// A switch: pressed once it is on, pressed again it is off.
class Toggle : public Component, public PressTaker {
public:
    bool interactable = true;
    Callback<void(bool)> onChange;
    Ref<Object> mark;  // shown while it is on

    bool IsOn() const { return on; }
    void Set(bool value, bool tells = true);

    bool TakesPresses() const override { return interactable && IsLive(); }
    void OnClick() override { Set(!on); }

private:
    bool on = false;
};

/// A bar whose knob is dragged: a volume, a share.
class Slider : public Component, public PressTaker {
public:
    float lowest = 0, highest = 1;
    Callback<void(float)> onChange;
    Ref<Object> knob;
    Ref<Plate> bar;  // filled up to the knob

    float Value() const { return value; }
    void Set(float newValue, bool tells = true);

    void OnPointerDown(const PointerEvent& pointer) override { OnPointerMove(pointer); }
    void OnPointerMove(const PointerEvent& pointer) override;
    bool OnKey(std::string_view key) override;

private:
    float value = 0;
};
