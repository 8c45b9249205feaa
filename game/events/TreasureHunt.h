#pragma once
#include "game/events/SpecialEvent.h"

/// A loot box lies buried in a street far away. The hero is shown where, and digs it up as soon as he gets there; but
/// the wave goes on meanwhile, and at its end the treasure is lost.
class TreasureHunt : public SpecialEvent {
public:
    /// It is looked for, shown, or still there.
    bool IsUnderWay() const { return course.IsRunning(); }
    Object* Treasure() const { return treasure; }

    void Begin() override;
    void End() override;
    void OnCreate() override;

private:
    Ref<Object> treasure;
    RoutineHandle course;

    Routine Hunt();
    void DigUp();
};
