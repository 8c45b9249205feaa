#pragma once
#include "engine/feedback/Feedback.h"
#include "game/core/Singleton.h"

class ParticleSystem;

enum class ItemList_Tier2 : int;
enum class ItemList_Tier3 : int;
enum class ItemList_Tier4 : int;

/// What is seen and heard around the hero as he steps, lands, grows and returns. His true size is known here: whatever
/// makes him swell for a moment ends in it.
class PlayerVFXAndSpecialEffectController : public Singleton<PlayerVFXAndSpecialEffectController> {
public:
    bool hasActiveFireTrailPassiveThroughSkill = false;
    bool isScalingPlayer = false;  // the pop of a new level runs

    Feedback footStep_FB{*this, "hero/step"}, landing_FB{*this, "hero/land"};
    Feedback shooting_FB{*this, "hero/shoot"}, jump_FB{*this, "hero/jump"}, climbStep_FB{*this, "hero/climb"},
        levelUp_FB{*this, "hero/levelUp"};

    static void ActiveTrailWhenPlayerMove(bool status);
    /// Once he may, he leaves a trail of fire wherever he runs.
    static void ActiveBurnTrailPassiveThroughSkill(bool flag);
    static void PlayJump_FB();
    static void PlayLanding_FB();
    static void PlayReviveVFX();
    static void PlayCircleBulletSpawnEffect();
    // Auras of the items that have one; others show nothing.
    static void ActiveItemVFX_Tier2(ItemList_Tier2 item, bool status);
    static void ActiveItemVFX_Tier3(ItemList_Tier3 item, bool status);
    static void ActiveItemVFX_Tier4(ItemList_Tier4 item, bool status);
    /// He swells for a moment, and is as large as before whatever ends it.
    void ActiveGrowScaleEffect();
    /// He grows to a new size with a lot of to and fro, in real time.
    void GrowTo(float newSize);
    void ResetSize();

    void OnCreate() override;
    /// Clips tell when a foot or a hand meets something.
    void OnAnimationEvent(std::string_view operation, int number) override;

private:
    bool isFirstWave = true;  // the next landing is the run's first
    bool isMoving = false;
    float size = 1;
    Tween growth;
    Ref<ParticleSystem> stepDust, landingDust, playerRevive_NormalCondition_VFX, fireTrail, circleBulletSpawnEffect;
    Ref<ParticleSystem> underTaker_VFX, solara_VFX_Synergy, headHunter_VFX, earCollector_VFX;
    Ref<ParticleSystem> wardKnife_ScourgeKnife_Synergy;

    void PlayShootingFB() { shooting_FB.Play(); }
    void PlayFootStep_FB();
    void UpdateFireTrail();
    void Settle();
    void ResetEffect();
};
