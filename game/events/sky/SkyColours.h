#pragma once
#include "engine/core/Record.h"
#include "engine/visuals/AirLayer.h"

/// How a weather colours the air, whatever the chapter.
struct WeatherColours {
    Vec3 sun{1}, sky{1}, floor{1};  // times the chapter's own
    Color fog{0, 0, 0, 0};          // alpha: how much of it
    float fogCloser = 0;            // metres
    float clouds = 0.5f;            // as the air's
    float snow = 0, wet = 0;

    RECORD(sun, sky, floor, fog, fogCloser, clouds, snow, wet)

    /// It comes within some seconds. The colours have to outlive the layer.
    AirLayer Lay(float seconds) const;
};

/// The light of a dark night.
struct NightColours {
    Vec3 moon{1};
    Color lights{1};  // of what floats through the streets

    RECORD(moon, lights)
};

/// data/sky.json.
struct SkyColours {
    WeatherColours snow, rain, wind, meteors;
    NightColours blue, red, green;

    RECORD(snow, rain, wind, meteors, blue, red, green)

    static const SkyColours& Shipped();
};
