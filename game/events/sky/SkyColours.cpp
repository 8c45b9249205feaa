#include "game/events/sky/SkyColours.h"

#include <algorithm>

#include "engine/files/Read.h"
#include "game/core/AirOrder.h"

const SkyColours& SkyColours::Shipped() {
    static const auto colours = Read<SkyColours>("sky.json");
    return colours;
}

AirLayer WeatherColours::Lay(float seconds) const {
    const auto change = [this](Atmosphere& air) {
        air.sun *= sun;
        air.sky *= sky;
        air.floor *= floor;
        air.fog = Lerp(air.fog, Vec3(fog), fog.a);
        air.fogStart -= fogCloser;
        air.fogEnd -= fogCloser;
        air.clouds = clouds;
        air.snow = std::max(air.snow, snow);
        air.wet = std::max(air.wet, wet);
    };
    return AirLayer(AirOrder::Weather, change, seconds);
}
