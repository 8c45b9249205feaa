#pragma once
#include "engine/core/Math.h"
#include "game/player/states/IEntityState.h"

class PlayerController;

/// The hero climbs a wall by himself, up to its top, or until the joystick pulls him off. Meanwhile he goes only where
/// this state puts him.
class ClimbingState : public IEntityState {
public:
    explicit ClimbingState(PlayerController& hero) : hero(hero) {}

    void Enter(float animationBlendDuration) override;
    void Exit() override;
    void HandlePhysics() override;

private:
    enum class Phase { Climbing, PullingUp, HoppingOff };

    PlayerController& hero;
    Phase phase = Phase::Climbing;
    float timer = 0;  // seconds of this phase
    float currentClimbSpeed = 0;
    Vec3 currentKinematicPos{0};
    Vec3 topPosition{0};
    Vec3 hold{0};             // where he will touch the wall, flat; he draws himself up to it ...
    float approachSpeed = 0;  // ... at so many metres a second
    bool isDoubleClimb = false;
    double lastEnterTime = -10;

    void FaceWall();
    void Climb();
    void PullUp();
    void HopOff();
    void MoveTo(const Vec3& position);
    bool HasWallAhead() const;
    void FindTop();
    void FinishClimbToTop();
    void WallCancel();
};
