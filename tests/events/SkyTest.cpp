#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <set>

#include "engine/World.h"
#include "engine/visuals/AirLayer.h"
#include "game/core/EventManager.h"
#include "game/events/sky/Drift.h"
#include "game/events/sky/Lightning.h"
#include "game/events/sky/StepDayNightCycle.h"
#include "game/run/ChapterController.h"

using enum EventName;

namespace {
/// A sky over nobody.
class Sky : public testing::Test {
protected:
    World world;
    ChapterController& run = Build();
    StepDayNightCycle& sky = *run.Get<StepDayNightCycle>();

    static Atmosphere Air() { return AirLayer::Over({}); }
    static bool IsClear() {
        const Atmosphere now = Air(), usual;
        return Distance(now.sun, usual.sun) + Distance(now.sky, usual.sky) + Distance(now.fog, usual.fog) < 1e-5f &&
               now.fogStart == usual.fogStart && now.snow == 0 && now.wet == 0 && now.embers == 1;
    }
    template <class Kind>
    int CountLive() const {
        int count = 0;
        world.scene.ForEach<Kind>([&](const Kind& one) { count += one.IsLive(); });
        return count;
    }

private:
    static ChapterController& Build() {
        Object& managers = Object::Create("Managers");
        managers.Add<StepDayNightCycle>();
        auto& run = managers.Add<ChapterController>();
        managers.SetActive(true);
        return run;
    }
};
}  // namespace

TEST_F(Sky, AWeatherLastsTwoWavesAndRests) {
    const std::set<std::string> possible = {"............", "....XX......", "......XX....", "........XX..",
                                            "..........XX", "....XX..XX..", "....XX....XX", "......XX..XX"};
    std::set<std::string> seen;
    for (int i = 0; i < 4000; i++) {
        std::string waves;
        for (run.currentWave = 1; run.currentWave <= 12; run.currentWave++) {
            EventManager::TriggerEvent(OnWaveStart);
            run.isEventPlaying = true;  // the second start within a wave counts for nothing
            EventManager::TriggerEvent(OnWaveStart);
            run.isEventPlaying = false;
            waves += sky.CurrentWeather == WeatherType::Default ? '.' : 'X';
        }
        seen.insert(waves);
        EventManager::TriggerEvent(onChapterEndOrRestartRun);
    }
    EXPECT_EQ(seen, possible);
}

TEST_F(Sky, WhateverComesAndGoesInWhateverOrderTheChaptersAirIsBack) {
    struct Change {
        const char* name;
        void (*begin)(StepDayNightCycle&);
        void (*end)(StepDayNightCycle&);
    };
    const std::array changes = {
        Change{"snow", [](auto& sky) { sky.SetWeather(WeatherType::Snowy); },
               [](auto& sky) { sky.SetWeather(WeatherType::Default); }},
        Change{"night", [](auto& sky) { sky.TriggerEverDarkAtWaveEnd(); }, [](auto& sky) { sky.ResetEverDarkEvent(); }},
        Change{"event", [](auto&) { EventManager::TriggerEvent(OnSpecialEventTrigger); },
               [](auto&) { EventManager::TriggerEvent(OnSpecialEventFinished); }}};
    std::array comes = {0, 1, 2}, goes = comes;
    do {
        do {
            SCOPED_TRACE(std::string("last came ") + changes[comes[2]].name + ", last went " + changes[goes[2]].name);
            for (const int i : comes) {
                changes[i].begin(sky);
                world.Simulate(5);
            }
            for (const int i : goes) {
                EXPECT_FALSE(IsClear());
                changes[i].end(sky);
                world.Simulate(6);
            }
            EXPECT_TRUE(IsClear());
        } while (std::ranges::next_permutation(goes).found);
    } while (std::ranges::next_permutation(comes).found);
}

TEST_F(Sky, ADarkNightStaysForTheNextWave) {
    const auto isDark = [] { return Length(Air().sun) < 1; };
    sky.TriggerEverDarkAtWaveEnd();
    world.Simulate(6);
    EXPECT_TRUE(isDark());
    EventManager::TriggerEvent(OnWaveStart);
    run.isEventPlaying = true;
    EventManager::TriggerEvent(OnWaveStart);
    run.isEventPlaying = false;
    world.Simulate(3);
    EXPECT_TRUE(isDark());
    EventManager::TriggerEvent(OnWaveStart);
    world.Simulate(3);
    EXPECT_TRUE(IsClear());
}

TEST_F(Sky, LightningEndsWithItsRain) {
    while (CountLive<Lightning>() == 0) sky.SetWeather(WeatherType::Rainy);
    sky.SetWeather(WeatherType::Windy);
    EXPECT_EQ(CountLive<Lightning>(), 0);
}

TEST_F(Sky, ARunThatEndsAtAnyMomentLeavesNothingToTheNext) {
    for (const float moment : {0.5f, 2.5f, 4.1f, 7.0f}) {
        SCOPED_TRACE(moment);
        sky.SetWeather(WeatherType::Rainy);
        sky.TriggerEverDarkAtWaveEnd();
        EventManager::TriggerEvent(OnSpecialEventTrigger);
        world.Simulate(moment);
        EventManager::TriggerEvent(onChapterEndOrRestartRun);
        world.Simulate(6);
        EXPECT_TRUE(IsClear());
        EXPECT_EQ(CountLive<Visual>(), 0);
        EXPECT_FALSE(sky.justTriggeredEverDark);
    }
}
