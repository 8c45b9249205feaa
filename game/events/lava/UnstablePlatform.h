#pragma once
#include "engine/tween/Tween.h"

/// A block that gives way under the hero: it shakes as long as he stands on it, and sinks if he stays.
class UnstablePlatform : public Component {
public:
    /// The one that he stands on, if any.
    static const UnstablePlatform* UnderHero();
    void SetPlayerStanding(bool standing);
    /// Back where it was, with whoever stands there by then on top; from then on it is a block like any other.
    void ResetPlatform();
    /// It won't hold him much longer.
    bool IsGivingWay() const { return isSinking || standTimer > 0.7f; }

    void OnCreate() override;
    void OnUpdate() override;

private:
    Vec3 originalPosition{0};  // on its tile, which may move
    float standTimer = 0;      // seconds that he has stood on it without a break
    bool isSinking = false, isPlayerStanding = false;
    Tween moveTween;

    void Shake(const Vec3& offset) const;
    void MoveBack(float seconds);
    void TriggerSink();
};
