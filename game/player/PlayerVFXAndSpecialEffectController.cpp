#include "game/player/PlayerVFXAndSpecialEffectController.h"

#include "engine/visuals/ParticleSystem.h"
#include "game/build/ItemLists.h"
#include "game/core/EventManager.h"
#include "game/core/ScreenShakeController.h"

namespace {
void Switch(const Ref<ParticleSystem>& effect, bool status) {
    status ? effect->Play() : effect->Stop();
}
}  // namespace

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
    fireTrail = addEffect("hero_fire_trail");
    circleBulletSpawnEffect = addEffect("hero_ring");
    underTaker_VFX = addEffect("aura_undertaker");
    solara_VFX_Synergy = addEffect("aura_sun_and_moon");
    headHunter_VFX = addEffect("aura_head_hunter");
    earCollector_VFX = addEffect("aura_ear_collector");
    wardKnife_ScourgeKnife_Synergy = addEffect("aura_knives");
    EventManager::RegisterEvent(EventName::OnGunShoot, {this, &PlayerVFXAndSpecialEffectController::PlayShootingFB});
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
    auto* effects = Instance();
    if (!effects) return;
    effects->isMoving = status;
    effects->UpdateFireTrail();
}

void PlayerVFXAndSpecialEffectController::ActiveBurnTrailPassiveThroughSkill(bool flag) {
    auto* effects = Instance();
    if (!effects) return;
    effects->hasActiveFireTrailPassiveThroughSkill = flag;
    effects->UpdateFireTrail();
}

void PlayerVFXAndSpecialEffectController::UpdateFireTrail() {
    const bool burns = isMoving && hasActiveFireTrailPassiveThroughSkill;
    if (burns != fireTrail->IsPlaying()) burns ? fireTrail->Play() : fireTrail->Stop();
}

void PlayerVFXAndSpecialEffectController::ResetEffect() {
    isFirstWave = true;
    ActiveBurnTrailPassiveThroughSkill(false);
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

void PlayerVFXAndSpecialEffectController::PlayCircleBulletSpawnEffect() {
    if (auto* effects = Instance()) effects->circleBulletSpawnEffect->Play();
}

// --- What his items show ---

void PlayerVFXAndSpecialEffectController::ActiveItemVFX_Tier2(ItemList_Tier2 item, bool status) {
    const auto* effects = Instance();
    if (!effects) return;
    if (item == ItemList_Tier2::SolaraItem) Switch(effects->solara_VFX_Synergy, status);
    if (item == ItemList_Tier2::UndertakerItem) Switch(effects->underTaker_VFX, status);
}

void PlayerVFXAndSpecialEffectController::ActiveItemVFX_Tier3(ItemList_Tier3 item, bool status) {
    const auto* effects = Instance();
    if (!effects) return;
    if (item == ItemList_Tier3::EarCollectorItem) Switch(effects->earCollector_VFX, status);
    if (item == ItemList_Tier3::HeadHunterItem) Switch(effects->headHunter_VFX, status);
}

void PlayerVFXAndSpecialEffectController::ActiveItemVFX_Tier4(ItemList_Tier4 item, bool status) {
    const auto* effects = Instance();
    if (effects && item == ItemList_Tier4::WardKnifeItem) Switch(effects->wardKnife_ScourgeKnife_Synergy, status);
}

// --- His size ---

void PlayerVFXAndSpecialEffectController::ActiveGrowScaleEffect() {
    constexpr float Largest = 1.2f, GrowTime = 0.1f, ShrinkTime = 0.2f;
    if (isScalingPlayer || growth.IsPlaying()) return;
    isScalingPlayer = true;
    levelUp_FB.Play();
    growth = Tween::Sequence()
                 .Append(Tween::Scale(transform, size * Largest, GrowTime))
                 .Call([] { ScreenShakeController::ActiveScreenShake(ScreenShakeType::freezeFrame); })
                 .Append(Tween::Scale(transform, size, ShrinkTime))
                 .OnEnd([this] { Settle(); });
}

void PlayerVFXAndSpecialEffectController::GrowTo(float newSize) {
    constexpr float Over = 1.35f, Under = 0.75f, Beat = 0.16f, Settles = 0.4f;
    growth.Kill();
    const float before = std::exchange(size, newSize);
    const auto scale = [this](float goal, float seconds) { return Tween::Scale(transform, goal, seconds); };
    growth = Tween::Sequence()
                 .Append(scale(newSize * Over, Beat))
                 .Append(scale(before * Under, Beat))
                 .Append(scale(newSize * Over, Beat))
                 .Append(scale(before, Beat))
                 .Append(scale(newSize, Settles).SetEase(Ease::OutBack))
                 .SetUnscaled()
                 .OnEnd([this] { Settle(); });
}

void PlayerVFXAndSpecialEffectController::Settle() {
    transform.SetLocalScale(size);
    isScalingPlayer = false;
}

void PlayerVFXAndSpecialEffectController::ResetSize() {
    size = 1;
    growth.Kill();
    Settle();
}
