#pragma once
#include "engine/interface/Burst.h"
#include "engine/interface/Widgets.h"

/// How near the next level is, along the upper edge. A level fills it with gold and bursts out of it.
class LevelBar : public Component {
public:
    static LevelBar& Create(Object& parent, const Place& place);

    /// What comes shortly after a new level counts toward the next one, and shows once the gold is gone.
    void Set(float newShare, bool leveledUp);

private:
    Ref<Gauge> gauge;
    Ref<Area> tip;
    Ref<Burst> burst;
    float share = 0;  // toward the next level
    RoutineHandle refill;

    Routine Refill();
    void MoveTo(float goal, float seconds);
    void Show(float filled);
};
