#pragma once
#include "engine/tween/Tween.h"
#include "engine/visuals/AirLayer.h"
#include "game/core/Singleton.h"

class LavaFloor;

/// Lets the town's ground turn to lava, and back again.
class EventOnMapHandler : public Singleton<EventOnMapHandler> {
public:
    void Rise();
    void StopCurrentEvent();

    static bool IsLavaThere();
    /// How deep something at a place is in the lava, in metres; 0 wherever there is none.
    static float DepthAt(const Vec3& place);

    void OnCreate() override;

private:
    Ref<LavaFloor> lava;
    Tween currentSequence;
    AirLayer glow;

    static void PlaySFX();
};
