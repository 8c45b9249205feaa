#pragma once
#include "game/events/SpecialEvent.h"

/// Between two waves the hero is sent up something high, for in the next one the ground is lava. The shop waits until
/// he is there. In some runs even the high ground gives way.
class FloorIsLavaEventHandler : public SpecialEvent {
public:
    float unstableChance = 0.2f;

    void Begin() override;
    void End() override;
    void OnCreate() override;

private:
    enum class Phase { Over, SeekingHighGround, LavaAnnounced, LavaWave };

    Phase phase = Phase::Over;
    RoutineHandle activeLavaRoutine, delayingShop, leading;
    Ref<Object> shore;  // to which he is led

    Routine ActiveFloorIsLavaCallBack();
    Routine HoldShopBack();
    void TriggerLavaEvent();
    Routine LeadOutOfLava();
    void LeadTo(Object* next);
    void OnWaveStart();
    void OnWaveEnd();
};
