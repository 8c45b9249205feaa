#include "game/player/PlayerVFXAndSpecialEffectController.h"

#include "engine/visuals/ParticleSystem.h"
#include "game/core/EventManager.h"
#include "game/core/ScreenShakeController.h"

void PlayerVFXAndSpecialEffectController::OnCreate() {
    Singleton::OnCreate();
    const auto addEffect = [this](const char* name) -> ParticleSystem& {
        auto& effect = object.Add<ParticleSystem>();
        effect.playsOnEnable = false;
        effect.SetEffect(name);  // only now, or it would play at once
        return effect;
    };
    stepDust = addEffect("hero_step");
    landingDust = addEffect("hero_land");
    playerRevive_NormalCondition_VFX = addEffect("hero_revive");
    EventManager::RegisterEvent(EventName::onCharacterLevelUp,
                                {this, &PlayerVFXAndSpecialEffectController::ActiveGrowScaleEffect});
    EventManager::RegisterEvent(EventName::onChapterEndOrRestartRun,
                                {this, &PlayerVFXAndSpecialEffectController::ResetEffect});
}

void PlayerVFXAndSpecialEffectController::OnAnimationEvent(std::string_view operation, int) {
    if (operation == "Footstep") PlayFootStep_FB();
    if (operation == "Land") PlayLanding_FB();
    if (operation == "ClimbStep") climbStep_FB.Play();
}

void PlayerVFXAndSpecialEffectController::PlayFootStep_FB() {
    footStep_FB.Play();
    stepDust->Play();
}

void PlayerVFXAndSpecialEffectController::ActiveTrailWhenPlayerMove(bool status) {
    if (auto* effects = Instance()) effects->isTrailActive = status;
}

void PlayerVFXAndSpecialEffectController::PlayJump_FB() {
    if (auto* effects = Instance()) effects->jump_FB.Play();
}

void PlayerVFXAndSpecialEffectController::PlayLanding_FB() {
    auto* effects = Instance();
    if (!effects) return;
    effects->landing_FB.Play();
    effects->landingDust->Play();
    if (effects->isFirstWave) ScreenShakeController::ActiveScreenShake(ScreenShakeType::softImpact);
    effects->isFirstWave = false;
}

void PlayerVFXAndSpecialEffectController::PlayReviveVFX() {
    if (auto* effects = Instance()) effects->playerRevive_NormalCondition_VFX->Play();
}

void PlayerVFXAndSpecialEffectController::ActiveGrowScaleEffect() {
    constexpr float Largest = 1.2f, GrowTime = 0.1f, ShrinkTime = 0.2f;
    if (isScalingPlayer) return;
    isScalingPlayer = true;
    levelUp_FB.Play();
    const float usual = transform.LocalScale().x;
    Tween::Sequence()
        .Append(Tween::Scale(transform, usual * Largest, GrowTime))
        .Call([] { ScreenShakeController::ActiveScreenShake(ScreenShakeType::freezeFrame); })
        .Append(Tween::Scale(transform, usual, ShrinkTime))
        .OnEnd([this, usual] {
            transform.SetLocalScale(usual);
            isScalingPlayer = false;
        });
}
