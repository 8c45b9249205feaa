#pragma once
#include "engine/interface/Widgets.h"

/// A line over the fight: it sweeps in, stays while it is read, and leaves by itself.
class Message : public Component {
public:
    float stays = 3;  // seconds
    float from = 0;   // the side from which it comes: -1 left, 1 right; 0: it drops onto its place
    Ref<Label> label;

    /// Said again, it comes again.
    template <class... Parts>
    void Say(const Parts&... parts) {
        label->SetText(parts...);
        Hide();
        object.SetActive(true);
    }
    void Hide() { object.SetActive(false); }

    void OnEnable() override;
    void OnUpdate() override;

private:
    float age = 0;

    void Pose();
};

/// Lets the letters of its label come one by one, each with a hop, whenever it is switched on.
class Typewriter : public Component {
public:
    float delay = 0.25f;  // seconds

    void OnEnable() override;
    void OnUpdate() override;

private:
    float age = 0;
};
