#pragma once
#include "engine/tween/Tween.h"
#include "game/core/Singleton.h"
#include "game/player/PlayerStats.h"

class FlashHitEffect;
class PlayerController;
class ParticleSystem;

/// The invincibility star: for some seconds nothing hurts the hero, he runs faster and faster, and whoever he touches
/// dies. His guns are away, and what he gains meanwhile counts when it ends.
class PlayerInvincibilityStarHandler : public Singleton<PlayerInvincibilityStarHandler> {
public:
    bool isInvincible = false;
    float stackedExp = 0, stackedMaterial = 0;

    /// A new star takes the place of a running one.
    void ActivateInvincibility(float duration);
    void StackExp(float exp, float material);
    /// All that it still owes him, at once.
    void PayOut();

    void OnCreate() override;
    void OnUpdate() override;
    void OnDisable() override { Reset(); }

private:
    PlayerStats starStats;  // stands in for the usual ones while he shines
    const PlayerStats* originalPlayerStats = nullptr;
    PlayerController* hero = nullptr;
    FlashHitEffect* flash = nullptr;
    Ref<ParticleSystem> invincible_Star_Item_Active, invincible_Star_Item_End;
    std::vector<Ref<Object>> phantoms;
    RoutineHandle shining, speedingUp, paying;
    Tween ramp;
    bool wasMoving = false;

    Routine Shine(float duration);
    void Begin(float duration);
    void End();
    Routine AddStackedExpRoutine(float totalExp, float totalMaterial);
    void Pay(float exp, float material);
    void PutGunsAway(bool away) const;
    void ShowPhantoms(bool on) const;
    void KillWhoeverIsTouched() const;

    Routine SpeedUp();
    Tween AcceleratePlayerSpeed(float targetSpeedMultiplier, float accelerationTime);
    void SetSpeed(float multiplier);
    void StopSpeedUp();
    void Fade();
    /// As if he had never found one.
    void Reset();
};
