#pragma once
#include "engine/feedback/Feedback.h"

/// What the hero has to reach for a fight to begin. First the view goes there, while everybody stands still; from then
/// on his touch counts, as long as the wave lasts.
class EventObjectTrigger : public Component {
public:
    float distanceToPlayerThreshold = 20;  // metres from which it lets itself be heard

    /// Around a model that hangs over the ground.
    static Object& Build(const std::string& model, const Color& color);

    /// Into the ground, for good.
    void Sink();

    void OnCreate() override;
    void OnEnable() override;
    void OnUpdate() override;
    void OnTriggerStay(Collider& other) override;

private:
    Feedback onAppear_FB{*this, "trigger/near"}, trigger_FB{*this, "trigger/touched"};
    Feedback onFinished_FB{*this, "trigger/finished"};
    bool canBeTriggered = false, hasTriggeredAppearFB = false;

    void ShrinkPillar(float height, float seconds);
    Routine Introduce();
    void TriggerNavigation();
    void PlayFinishedFeedback() { onFinished_FB.Play(); }
    void Disarm();
};
