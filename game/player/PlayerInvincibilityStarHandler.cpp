#include "game/player/PlayerInvincibilityStarHandler.h"

#include <algorithm>
#include <cmath>

#include "engine/visuals/ParticleSystem.h"
#include "engine/visuals/UnscaledTimeShader.h"
#include "game/core/CustomYields.h"
#include "game/core/EventManager.h"
#include "game/core/FloatingTextPoolingManager.h"
#include "game/core/ScreenShakeController.h"
#include "game/enemies/EnemyCombat.h"
#include "game/enemies/EnemyData.h"
#include "game/enemies/EnemyJobBurstController.h"
#include "game/enemies/looks/FlashHitEffect.h"
#include "game/player/HeroText.h"
#include "game/player/PlayerAnimatorController.h"
#include "game/player/PlayerController.h"
#include "game/player/PlayerHealth.h"
#include "game/player/PlayerIKShootingHandler.h"
#include "game/player/PlayerStatsManager.h"
#include "game/player/StarPhantoms.h"
#include "game/run/ChapterController.h"
#include "game/ui/CameraInGameController.h"
#include "game/ui/ScreenEffectController.h"
#include "game/ui/SoundController.h"

namespace {
constexpr float SlowDownTime = 1.2f;  // before the end
constexpr float FastestMultiplier = 2.4f;

struct SpeedStage {
    const char* text;
    float multiplier, seconds;
    ScreenShakeType shake;
};
constexpr SpeedStage Stages[] = {{"SPEED UP!", 1.35f, 0.7f, ScreenShakeType::softImpact},
                                 {"TURBO!", 1.85f, 0.7f, ScreenShakeType::ImpactShake},
                                 {"MAX SPEED!", FastestMultiplier, 0.6f, ScreenShakeType::HeavyImpact}};
}  // namespace

void PlayerInvincibilityStarHandler::OnCreate() {
    Singleton::OnCreate();
    hero = Get<PlayerController>();
    flash = Get<FlashHitEffect>();
    const auto addEffect = [this](const char* name) -> ParticleSystem& {
        Object& place = object.CreateChild(name);
        auto& effect = place.Add<ParticleSystem>();
        effect.playsOnEnable = false;
        effect.SetEffect(name);
        place.SetActive(true);
        return effect;
    };
    invincible_Star_Item_Active = addEffect("hero_star");
    invincible_Star_Item_Active->object.Add<UnscaledTimeShader>();  // it crowns a moment that is all but still
    invincible_Star_Item_End = addEffect("hero_star_end");
    phantoms = StarPhantoms::Create(object);
    using enum EventName;
    EventManager::RegisterEvent(onChapterEndOrRestartRun, {this, &PlayerInvincibilityStarHandler::Reset});
    EventManager::RegisterEvent(onWaveEnd, {this, &PlayerInvincibilityStarHandler::PayOut});
    EventManager::RegisterEvent(OnPlayerDie, {this, &PlayerInvincibilityStarHandler::PayOut});
    EventManager::RegisterEvent(onBossDie, {this, &PlayerInvincibilityStarHandler::PayOut});
    EventManager::RegisterEvent(onBossDie, {this, &PlayerInvincibilityStarHandler::Fade});  // his face is to be seen
}

void PlayerInvincibilityStarHandler::StackExp(float exp, float material) {
    stackedExp += exp;
    stackedMaterial += material;
}

void PlayerInvincibilityStarHandler::ActivateInvincibility(float duration) {
    StopRoutine(shining);
    shining = StartRoutine(Shine(duration));
}

Routine PlayerInvincibilityStarHandler::Shine(float duration) {
    constexpr float OpeningTime = 0.3f, OpeningSpeed = 0.1f;  // in real time
    constexpr float Pause = 0.05f, ColorTime = 0.1f, FlashTime = 0.15f, FlashIntensity = 4;
    static const Color Rainbow[] = {{1, 0, 0, 1}, {1, 0.5f, 0, 1}, {1, 0.92f, 0.016f, 1}, {0, 1, 0, 1},
                                    {0, 1, 1, 1}, {0, 0, 1, 1},    {1, 0, 1, 1}};
    Begin(duration);
    {
        const TimeRequest slow(OpeningSpeed);
        co_await CustomYields::GetRealtime(OpeningTime);
    }
    PutGunsAway(true);
    const double start = Time::Now();
    bool isSlowingDown = false;
    size_t shownColor = std::size(Rainbow);
    for (float passed = 0; passed < duration; passed = float(Time::Now() - start)) {
        if (!isSlowingDown && passed >= duration - SlowDownTime) {
            isSlowingDown = true;
            StopRoutine(speedingUp);
            AcceleratePlayerSpeed(1, SlowDownTime);
        }
        const size_t color = size_t(passed / ColorTime) % std::size(Rainbow);
        if (std::exchange(shownColor, color) != color) flash->Flash(Rainbow[color], FlashTime, FlashIntensity);
        KillWhoeverIsTouched();
        co_await CustomYields::Get(Pause);
    }
    End();
}

void PlayerInvincibilityStarHandler::Begin(float duration) {
    constexpr float HighestStep = 20, ClimbFaster = 2.5f, UntilTheEnd = 0.5f;
    PayOut();  // what the last one brought
    isInvincible = true;
    wasMoving = false;
    if (!originalPlayerStats) originalPlayerStats = hero->playerStats;
    starStats = *originalPlayerStats;
    starStats.MaxLedgeStepHeight = HighestStep;
    for (float* speed : {&starStats.ClimbingMinSpeed, &starStats.ClimbingMaxSpeed, &starStats.ClimbToTopSpeed}) {
        *speed *= ClimbFaster;
    }
    hero->playerStats = &starStats;
    ScreenShakeController::ActiveScreenShake(ScreenShakeType::HeavyImpact);
    if (auto* health = PlayerHealth::Instance()) health->ActiveImmunityForDuration(duration + UntilTheEnd);
    invincible_Star_Item_Active->Play();
    ShowPhantoms(true);
    ScreenEffectController::Play(ScreenEffectType::InvincibleStar, duration, 0);
}

void PlayerInvincibilityStarHandler::End() {
    constexpr float Grace = 1.5f, RippleRadius = 15, RippleForce = 15;
    if (auto* health = PlayerHealth::Instance()) health->ActiveImmunityForDuration(Grace);
    invincible_Star_Item_End->Play();
    HeroText::Say("INVINCIBLE", StringStatusColor::Minus_Color);
    if (auto* crowd = EnemyJobBurstController::Instance()) {
        crowd->ApplyRippleKnockback(transform.Position(), RippleRadius, RippleForce);
    }
    ScreenShakeController::ActiveScreenShake(ScreenShakeType::ImpactShake);
    Fade();
    const auto* run = ChapterController::Instance();
    if (!run || !run->IsWaveRunning()) return PayOut();
    StopRoutine(paying);
    paying = StartRoutine(AddStackedExpRoutine(stackedExp, stackedMaterial));
}

/// So that the bar of his level is seen to fill.
Routine PlayerInvincibilityStarHandler::AddStackedExpRoutine(float totalExp, float totalMaterial) {
    constexpr float Seconds = 2;
    while (stackedExp > 0 || stackedMaterial > 0) {
        co_await NextFrame();
        const float share = Time::Delta() / Seconds;
        Pay(std::min(stackedExp, totalExp * share), std::min(stackedMaterial, totalMaterial * share));
    }
}

void PlayerInvincibilityStarHandler::PayOut() {
    StopRoutine(paying);
    Pay(stackedExp, stackedMaterial);
}

void PlayerInvincibilityStarHandler::Pay(float exp, float material) {
    auto* stats = PlayerStatsManager::Instance();
    if (!stats || (exp <= 0 && material <= 0)) return;
    stackedExp -= exp;
    stackedMaterial -= material;
    stats->ProcessStackedExp(exp, material);
}

void PlayerInvincibilityStarHandler::Reset() {
    StopRoutine(paying);
    stackedExp = stackedMaterial = 0;
    Fade();
}

void PlayerInvincibilityStarHandler::Fade() {
    if (!std::exchange(isInvincible, false)) return;
    StopRoutine(shining);
    StopSpeedUp();
    invincible_Star_Item_Active->Stop();
    ShowPhantoms(false);
    ScreenEffectController::Stop(ScreenEffectType::InvincibleStar);
    if (originalPlayerStats) hero->playerStats = originalPlayerStats;
    PutGunsAway(false);
}

void PlayerInvincibilityStarHandler::PutGunsAway(bool away) const {
    auto* aim = PlayerIKShootingHandler::Instance();
    if (!aim) return;
    aim->isInvincibleStarActive = away;
    away ? aim->ToggleWeaponAndIK(false) : aim->ReactivateIKAndWeaponsAfterClimbing();
}

void PlayerInvincibilityStarHandler::ShowPhantoms(bool on) const {
    for (const Ref<Object>& phantom : phantoms) {
        if (phantom) phantom->SetActive(on);
    }
}

void PlayerInvincibilityStarHandler::KillWhoeverIsTouched() const {
    constexpr float Radius = 3, Push = 5, Closest = 0.1f;
    auto* crowd = EnemyJobBurstController::Instance();
    if (!crowd) return;
    const Vec3 here = transform.Position();
    crowd->ForEachNear(here, Radius, [&](EnemyControllerBase& enemy, ITakeDamage& victim) {
        const auto* data = enemy.Get<EnemyData>();
        if (!data || data->isBoss || data->isElite) return;
        const Vec3 way = Flat(enemy.transform.Position() - here);
        victim.TakeDamage({.damage = Blow::Deadly,
                           .knockBackForce = Push,
                           .isCriticalDMG = true,
                           .data = {.weaponType = ProjectileType::None,
                                    .attackDir = Length(way) < Closest ? transform.Forward() : Normalize(way)}});
        SoundController::PlaySoundEffect(GeneralSFXType::EnemyHit);
    });
}

// --- Speed ---

void PlayerInvincibilityStarHandler::OnUpdate() {
    if (!isInvincible || !hero) return;
    const bool isMoving = hero->Movement != Zero;
    if (isMoving == wasMoving) return;
    wasMoving = isMoving;
    StopSpeedUp();
    if (isMoving) speedingUp = StartRoutine(SpeedUp());
}

Routine PlayerInvincibilityStarHandler::SpeedUp() {
    for (const SpeedStage& stage : Stages) {
        HeroText::Announce(stage.text);
        ScreenShakeController::ActiveScreenShake(stage.shake);
        co_await AcceleratePlayerSpeed(stage.multiplier, stage.seconds);
    }
}

Tween PlayerInvincibilityStarHandler::AcceleratePlayerSpeed(float targetSpeedMultiplier, float accelerationTime) {
    ramp.Kill();
    ramp = Tween::Count(*this, hero->tempSpeedMultiplier, targetSpeedMultiplier, accelerationTime, [this](float speed) {
               SetSpeed(speed);
           }).SetEase(Ease::Linear);
    return ramp;
}

void PlayerInvincibilityStarHandler::SetSpeed(float multiplier) {
    constexpr float Usual = 1.01f;
    if (!hero) return;
    hero->tempSpeedMultiplier = multiplier;
    if (multiplier <= Usual) return CameraInGameController::ResetInvincibleCameraZoom();
    CameraInGameController::SetInvincibleCameraZoom((multiplier - 1) / (FastestMultiplier - 1));
}

void PlayerInvincibilityStarHandler::StopSpeedUp() {
    StopRoutine(speedingUp);
    ramp.Kill();
    SetSpeed(1);
}
