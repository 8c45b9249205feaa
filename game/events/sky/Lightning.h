#pragma once
#include "engine/feedback/Feedback.h"
#include "engine/visuals/AirLayer.h"

class Line;

/// As long as its object is on, lightning strikes now and then at the far edge of the view, and thunder follows.
class Lightning : public Component {
public:
    void OnCreate() override;
    void OnEnable() override { StartRoutine(Strike()); }
    void OnDisable() override;

private:
    Feedback lightning_FB{*this, "sky/lightning"};
    Ref<Line> bolt;
    AirLayer flash;

    Routine Strike();
    void Place();
    void Flare(bool isOn);
};
