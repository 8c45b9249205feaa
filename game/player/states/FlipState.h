#pragma once
#include "game/player/PlayerAnimatorController.h"
#include "game/player/states/IEntityState.h"

class PlayerController;

/// What both flips share: a flight that the camera leans back for, and a landing that ends with its clip.
class FlipState : public IEntityState {
public:
    explicit FlipState(PlayerController& hero) : hero(hero) {}

    void Exit() override;

protected:
    static constexpr float airTurnSpeed = 100;  // degrees a second

    PlayerController& hero;
    float timer = 0;  // seconds since he took off, or since he landed
    bool hasLanded = false;

    void TakeOff(PlayerAnimationState flight, float blend);
    void Land(PlayerAnimationState landing);
    /// The clip's last event usually comes first. Turning round is for who landed backwards.
    void EndLanding(float withoutClip, int rotate180);
};
