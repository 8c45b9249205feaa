#pragma once
#include "engine/interface/Widgets.h"

/// An alarm clock that shows what is left of the wave: its ring runs out, and for the last seconds it rings.
class ClockFace : public Component {
public:
    static constexpr Vec2 Size{190, 190};

    Ref<Plate> ribbon;  // below it, with the wave's number
    Ref<Label> stage_Txt;

    static ClockFace& Create(Object& parent, const Place& place);

    /// What the wave's clock says, every second. More than before means that it has begun anew.
    void Set(float newSeconds);
    void Clear();

    void OnUpdate() override;

private:
    Ref<Dial> dial;
    float seconds = 0, of = 0;
    float sinceTold = 0;

    void Ring(bool on);
};
