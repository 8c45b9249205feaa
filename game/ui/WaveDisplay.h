#pragma once
#include "engine/interface/Widgets.h"

class HeroBadge;

/// Wave, clock, health and what has to be said, in plain letters, until the real display is there.
class WaveDisplay : public Component {
public:
    void OnStart() override;
    void OnUpdate() override;

private:
    Ref<Object> screen;
    Ref<Label> wave, clock, message;
    Ref<HeroBadge> hero;
    float shownFor = 0;  // seconds of the message

    void ShowMessage();
};
