#pragma once
#include "game/core/Singleton.h"

enum class WeatherType { Default, Snowy, Rainy, Windy };

/// The weather over the arena. So far it stays as it is set.
class StepDayNightCycle : public Singleton<StepDayNightCycle> {
public:
    WeatherType CurrentWeather = WeatherType::Default;
    Vec3 CurrentWindDirection{0};

    /// How fast feet and trigger fingers still are.
    float SnowySpeedReduction() const { return CurrentWeather == WeatherType::Snowy ? 0.95f : 1; }
};
