#include "engine/interface/Button.h"

#include "engine/interface/Handler.h"

Vec2 Button::Shift() const {
    const Plate* plate = pressed && interactable ? Get<Plate>() : nullptr;
    return {0, plate ? plate->style.lip * -0.7f : 0};
}

void Button::OnClick() {
    RunHandler(interactable ? onClick : onRefusal);
}

void Toggle::Set(bool value, bool tells) {
    if (on != value && tells && onChange) {
        on = value;
        onChange(on);
    }
    on = value;
    if (mark) mark->SetActive(on);
}

void Slider::Set(float newValue, bool tells) {
    newValue = Clamp(newValue, lowest, highest);
    const bool changed = newValue != value;
    value = newValue;
    const float share = InverseLerp(lowest, highest, value);
    if (bar) bar->fill = share;
    if (knob) {
        Area& area = *knob->Get<Area>();
        area.anchorMin.x = area.anchorMax.x = share;
        area.position.x = 0;
    }
    if (changed && tells && onChange) onChange(value);
}

void Slider::OnPointerMove(const PointerEvent& pointer) {
    const Area& area = *Get<Area>();
    const Rect box = area.Box();
    Set(Lerp(lowest, highest, (area.FromPixel(pointer.place).x - box.corner.x) / box.size.x));
}

bool Slider::OnKey(std::string_view key) {
    constexpr float Steps = 20;  // from one end to the other
    if (key != "Left" && key != "Right") return false;
    Set(value + (highest - lowest) / (key == "Left" ? -Steps : Steps));
    return true;
}
