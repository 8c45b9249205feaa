#pragma once
#include "engine/visuals/AirLayer.h"
#include "engine/visuals/Visual.h"
#include "game/events/sky/SkyColours.h"

/// What an Ever Dark night looks like: a coloured moon, lights that float through the streets, a lantern at the hero's
/// side, and eyes that glow.
class DarkNight : public Visual {
public:
    /// All light goes but the lantern's.
    void Fade(float seconds);
    void Rise(const NightColours& colours, float seconds);
    void Lift();

    void OnCreate() override;
    void Show(Frame& frame) const override;

private:
    const NightColours* colours = nullptr;
    Ref<Object> lantern, light;
    AirLayer dusk, moonlight;
    double since = 0;

    void LightLantern(bool isOn);
    void ShowLight(Frame& frame, int column, int row) const;
};
