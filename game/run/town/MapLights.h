#pragma once
#include <vector>

#include "engine/tween/Tween.h"

class LightCookieMotion;

/// The lights of the town: a sun that wanders while a wave runs, lamps that go off and on one by one, and a glow of its
/// own for each event that has one, and for a boss.
class MapLights : public Component {
public:
    std::vector<std::vector<Ref<Object>>> allMapLightSources;  // each lamp, as it stands on every tile
    std::vector<Ref<Object>> mainDirectionalLights;
    Ref<Object> lava_Light, voidRift_Light, extentAmbit_Light, boss_Light;

    void AddLampsOf(const Object& tile);

    void OnCreate() override;

private:
    std::vector<Vec3> originalLightPositions;
    std::vector<Tween> lightTransitionTweens;
    RoutineHandle lampRoutine;
    Ref<LightCookieMotion> clouds;
    bool isWindy = false;

    void OnWaveStartLightTransition();
    void RestoreSuns();
    void SetUpLightSources(bool on);
    Routine SwitchLamps(bool on);
    void OnWeatherChanged();
    void GetEventTypeAndProcess();
    void OnBossAppear() { boss_Light->SetActive(true); }
    void ResetAllEventLights();
    void OnAllLightsOff() { SetUpLightSources(false); }
    void OnWaveEnd();
    void OnRunEnd();
};
