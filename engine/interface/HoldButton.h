#pragma once
#include <string>
#include <vector>

#include "engine/feedback/Feedback.h"
#include "engine/interface/Button.h"

/// A button for what a stray thumb must not do. While a finger or a key holds it, it fills, grows and trembles, and
/// calls `onClick` once it is full. Whoever lets go before, or slips off, has pressed it in vain: it calls `onRefusal`.
class HoldButton : public Button {
public:
    float holdDuration = 0.5f;    // seconds, also while the game is paused
    float maxShakeStrength = 20;  // units
    float shakeSpeed = 40;        // radians in a second
    float maxScale = 1.15f;
    std::vector<Ref<Plate>> allFillImages;
    Feedback holdCompleteFeedback;

    explicit HoldButton(std::string completeFeedback = "") : holdCompleteFeedback(*this, std::move(completeFeedback)) {}

    Vec2 Shift() const override;

    void OnCreate() override { originalScale = transform.LocalScale(); }
    void OnPointerDown(const PointerEvent& pointer) override;
    void OnPointerUp(const PointerEvent& pointer) override;
    void OnPointerExit() override { LetGo(); }
    void OnKeyPress(std::string_view newKey) override;
    void OnClick() override;
    void OnUpdate() override;
    void OnDisable() override;

private:
    Vec3 originalScale{1};
    bool isHolding = false, hasTriggered = false;
    float holdTimer = 0;
    std::string key;  // that holds it, if no finger does
    Tween settling;

    void Begin();
    void LetGo();
    void Trigger();
    void Show(float share);
};
