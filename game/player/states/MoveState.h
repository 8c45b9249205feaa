#pragma once
#include "engine/core/Math.h"
#include "game/player/PlayerStats.h"
#include "game/player/states/IEntityState.h"

class PlayerController;

/// The hero runs where the joystick points. On top of something he feels for its edge, and jumps.
class MoveState : public IEntityState {
public:
    explicit MoveState(PlayerController& hero);

    void Enter(float animationBlendDuration) override;
    void Exit() override;
    void HandlePhysics() override;
    void HandleInput() override;

private:
    PlayerController& hero;
    const PlayerStats stats;  // as he began, whatever takes their place later
    float inputDuration = 0;  // seconds for which he has been led without a break
    Vec3 lastPlace{0};        // where he was a physics step ago
    bool wasGrounded = false;
    bool canChangeStateToIdle = true;

    void Run();
    void ShowPace();
    /// Hops, jumps to a place that he can reach, or flips, if the ground ahead ends or rises.
    void CheckDistanceToDecideState();
    bool FindLandingPoint(const Vec3& direction);
};
