#include "game/run/town/MapLights.h"

#include "engine/core/Random.h"
#include "engine/files/Read.h"
#include "engine/sound/Sound.h"
#include "engine/visuals/LightCookieMotion.h"
#include "engine/visuals/ModelRenderer.h"
#include "game/core/AirOrder.h"
#include "game/core/EventManager.h"
#include "game/core/Helper.h"
#include "game/events/SpecialEventController.h"
#include "game/events/sky/StepDayNightCycle.h"
#include "game/run/ChapterController.h"
#include "game/run/town/TownTile.h"

namespace {
/// Shines from wherever its object is.
class Sun : public Component {
public:
    void OnLateUpdate() override { Visuals::Air().sunFrom = Normalize(transform.Position()); }
};

/// What an event adds to the light from above and below, and to what lies far away.
struct Glow {
    Vec3 sky{0}, floor{0}, fog{0};

    RECORD(sky, floor, fog)
};

struct EventLights {
    Glow lava, voidRift, extendAmbit, boss;

    RECORD(lava, voidRift, extendAmbit, boss)
};

/// How their shadows drift over the ground.
struct CloudLayers {
    CookieLayer layer1, layer2;

    RECORD(layer1, layer2)
};

/// A lamp without light has a dark globe, too.
void Switch(Object& lamp, bool isOn) {
    const Color unlit{0.35f, 0.35f, 0.42f, 1};
    const Vec3& place = lamp.transform.Position();
    if (!isOn && lamp.IsActive() && Helper::IsPositionOnScreen(place)) Sound::Play("lamp_out", {.position = place});
    lamp.SetActive(isOn);
    auto* globe = lamp.Parent() ? lamp.Parent()->Get<ModelRenderer>() : nullptr;
    if (globe) globe->look.color = isOn ? Color(1) : unlit;
}

/// Colours the air as long as it is on.
class AirGlow : public Component {
public:
    explicit AirGlow(const Glow& glow) : glow(glow) {}
    void OnEnable() override {
        const auto shine = [glow = glow](Atmosphere& air) {
            air.sky += glow.sky;
            air.floor += glow.floor;
            air.fog = glm::max(air.fog + glow.fog, Zero);
        };
        layer = AirLayer(AirOrder::Event, shine, 1);
    }
    void OnDisable() override { layer.Lift(); }

private:
    const Glow glow;
    AirLayer layer;
};

Object& BuildGlow(Object& map, const Glow& light) {
    Object& glow = map.CreateChild("EventLight");
    glow.SetActive(false);
    glow.Add<AirGlow>(light);
    return glow;
}
}  // namespace

void MapLights::OnCreate() {
    using enum EventName;
    EventManager::RegisterEvent(onWaveEnd, {this, &MapLights::OnWaveEnd});
    EventManager::RegisterEvent(onAllLightsOff, {this, &MapLights::OnAllLightsOff});
    EventManager::RegisterEvent(OnWaveStart, {this, &MapLights::OnWaveStartLightTransition});
    EventManager::RegisterEvent(OnSpecialEventTrigger, {this, &MapLights::GetEventTypeAndProcess});
    EventManager::RegisterEvent(OnSpecialEventFinished, {this, &MapLights::ResetAllEventLights});
    EventManager::RegisterEvent(EventName::OnWeatherChanged, {this, &MapLights::OnWeatherChanged});
    EventManager::RegisterEvent(onBossAppear, {this, &MapLights::OnBossAppear});
    EventManager::RegisterEvent(onBossLeft, {this, &MapLights::ResetAllEventLights});
    EventManager::RegisterEvent(onChapterEndOrRestartRun, {this, &MapLights::OnRunEnd});

    constexpr float SunDistance = 1000;  // near enough that a wave's drift moves the shadows
    Object& sun = object.CreateChild("Sun");
    sun.transform.SetPosition(Normalize(Visuals::Air().sunFrom) * SunDistance);
    sun.Add<Sun>();
    clouds = sun.Add<LightCookieMotion>();
    const auto layers = Read<CloudLayers>("clouds.json");
    clouds->layer1 = layers.layer1;
    clouds->layer2 = layers.layer2;
    mainDirectionalLights.emplace_back(sun);
    originalLightPositions.push_back(sun.transform.Position());

    const auto glows = Read<EventLights>("event_lights.json");
    lava_Light = BuildGlow(object, glows.lava);
    voidRift_Light = BuildGlow(object, glows.voidRift);
    extentAmbit_Light = BuildGlow(object, glows.extendAmbit);
    boss_Light = BuildGlow(object, glows.boss);
}

void MapLights::AddLampsOf(const Object& tile) {
    const auto& lamps = tile.Get<TownTile>()->lamps;
    allMapLightSources.resize(std::max(allMapLightSources.size(), lamps.size()));
    for (size_t i = 0; i < lamps.size(); i++) allMapLightSources[i].push_back(lamps[i]);
}

void MapLights::OnWaveStartLightTransition() {
    const auto* chapter = ChapterController::Instance();
    if (!chapter || chapter->isEventPlaying) return;
    RestoreSuns();
    const float seconds = chapter->currentWaveSpawnCommand.waveDuration * 0.5f;
    if (seconds <= 0) return;
    Random& chance = Random::Looks();
    for (const Ref<Object>& light : mainDirectionalLights) {
        const Vec3 way(chance.Range(-100, 100), chance.Range(-10, 10), chance.Range(-100, 100));
        lightTransitionTweens.push_back(Tween::MoveBy(light->transform, way, seconds)
                                            .SetEase(Ease::Linear)
                                            .SetLoops(Tween::Endless, TweenLoop::GoOn));
    }
}

void MapLights::RestoreSuns() {
    for (Tween& tween : lightTransitionTweens) tween.Kill();
    lightTransitionTweens.clear();
    for (size_t i = 0; i < mainDirectionalLights.size(); i++) {
        mainDirectionalLights[i]->transform.SetPosition(originalLightPositions[i]);
    }
}

void MapLights::SetUpLightSources(bool on) {
    StopRoutine(lampRoutine);
    lampRoutine = StartRoutine(SwitchLamps(on));
}

Routine MapLights::SwitchLamps(bool on) {
    constexpr float Apart = 0.3f;
    for (size_t i = 0; i < allMapLightSources.size(); i++) {
        for (const Ref<Object>& lamp : allMapLightSources[i]) {
            if (lamp) Switch(*lamp, on);
        }
        co_await Seconds(Apart);
    }
}

void MapLights::OnWeatherChanged() {
    constexpr float InWind = 4;
    const bool isWindyNow = StepDayNightCycle::Instance()->CurrentWeather == WeatherType::Windy;
    if (std::exchange(isWindy, isWindyNow) != isWindyNow) clouds->Hurry(isWindyNow ? InWind : 1 / InWind);
}

void MapLights::GetEventTypeAndProcess() {
    const auto* events = SpecialEventController::Instance();
    if (!events) return;
    switch (events->GetCurrentActiveEvents()) {
        using enum InGameSpecialEvents;
        case Void_Rift:
            return voidRift_Light->SetActive(true);
        case Extend_Ambit:
            return extentAmbit_Light->SetActive(true);
        case Floor_Is_Lava:
            return lava_Light->SetActive(true);
        default:
            return;
    }
}

void MapLights::ResetAllEventLights() {
    for (const Ref<Object>& light : {lava_Light, voidRift_Light, extentAmbit_Light, boss_Light})
        light->SetActive(false);
}

void MapLights::OnWaveEnd() {
    ResetAllEventLights();
    SetUpLightSources(true);
}

/// Whoever gives up in the dark begins the next run by light.
void MapLights::OnRunEnd() {
    RestoreSuns();
    OnWaveEnd();
}
