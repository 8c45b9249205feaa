#pragma once
#include "engine/feedback/Feedback.h"
#include "game/core/Singleton.h"

class ParticleSystem;

/// What is seen and heard around the hero as he steps, lands, grows and returns. So far it only remembers whether his
/// trail is on.
class PlayerVFXAndSpecialEffectController : public Singleton<PlayerVFXAndSpecialEffectController> {
public:
    bool isTrailActive = false;
    bool isScalingPlayer = false;  // the pop of a new level runs

    Feedback footStep_FB{*this, "hero/step"}, landing_FB{*this, "hero/land"};
    Feedback jump_FB{*this, "hero/jump"}, climbStep_FB{*this, "hero/climb"}, levelUp_FB{*this, "hero/levelUp"};

    static void ActiveTrailWhenPlayerMove(bool status);
    static void PlayJump_FB();
    static void PlayLanding_FB();
    static void PlayReviveVFX();
    static void PlayCircleBulletSpawnEffect() {}
    /// He swells for a moment, and is as large as before whatever ends it.
    void ActiveGrowScaleEffect();

    void OnCreate() override;
    /// Clips tell when a foot or a hand meets something.
    void OnAnimationEvent(std::string_view operation, int number) override;

private:
    bool isFirstWave = true;  // the next landing is the run's first
    Ref<ParticleSystem> stepDust, landingDust, playerRevive_NormalCondition_VFX;

    void PlayFootStep_FB();
    void ResetEffect() { isFirstWave = true; }
};
