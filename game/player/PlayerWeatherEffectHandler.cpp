#include "game/player/PlayerWeatherEffectHandler.h"

#include <cmath>

#include "engine/core/Text.h"
#include "engine/input/Input.h"
#include "engine/time/Time.h"
#include "engine/visuals/ModelRenderer.h"
#include "game/core/EventManager.h"
#include "game/core/FloatingTextPoolingManager.h"
#include "game/events/sky/StepDayNightCycle.h"
#include "game/player/HeroText.h"
#include "game/player/Joystick.h"
#include "game/player/PlayerAnimatorController.h"
#include "game/player/PlayerController.h"
#include "game/player/PlayerIKShootingHandler.h"

namespace {
constexpr float PushTime = 0.15f;  // a held stick counts as a tap this often
}

void PlayerWeatherEffectHandler::OnCreate() {
    hero = Get<PlayerController>();
    ice = object.CreateChild("Ice");
    ice->Add<ModelRenderer>("ice");
    hint = ice->CreateChild("Hint");
    hint->Add<ModelRenderer>("tapping_hand").outline = OutlineMode::All;
    hint->transform.SetLocalScale(2);
    for (const auto& thing : {ice, hint}) thing->SetActive(false);
    using EventManager::RegisterEvent;
    using enum EventName;
    RegisterEvent(OnWaveStart, {this, &PlayerWeatherEffectHandler::StartWave});
    RegisterEvent(onWaveEnd, {this, &PlayerWeatherEffectHandler::EndWave});
    RegisterEvent(OnPlayerDie, {this, &PlayerWeatherEffectHandler::Thaw});
    RegisterEvent(onBossDie, {this, &PlayerWeatherEffectHandler::EndRun});
    RegisterEvent(onChapterEndOrRestartRun, {this, &PlayerWeatherEffectHandler::EndRun});
}

void PlayerWeatherEffectHandler::EndWave() {
    isWaveActive = false;
    if (hero->IsFrozen) BreakIce();
}

void PlayerWeatherEffectHandler::EndRun() {
    isWaveActive = false;
    Thaw();
}

void PlayerWeatherEffectHandler::OnUpdate() {
    if (Time::Delta() == 0) return;  // whoever taps now means a menu
    if (!hero->IsFrozen) return CountDown();
    IsSnowing() ? ListenForTaps() : BreakIce();
}

// --- Into the ice ---

bool PlayerWeatherEffectHandler::IsSnowing() {
    const auto* weather = StepDayNightCycle::Instance();
    return weather && weather->CurrentWeather == WeatherType::Snowy;
}

/// Whoever can't be led isn't to blame for standing still.
bool PlayerWeatherEffectHandler::StandsInSnow() const {
    return IsSnowing() && isWaveActive && !hero->isDead && hero->IsLed() && hero->IsDoing(*hero->idleState) &&
           hero->Movement == Zero;
}

void PlayerWeatherEffectHandler::CountDown() {
    constexpr int FirstWarning = 3;
    if (!StandsInSnow()) {
        idleTimer = 0;
        return;
    }
    const float before = std::ceil(timeToFreeze - idleTimer);
    idleTimer += Time::Delta();
    const float left = std::ceil(timeToFreeze - idleTimer);
    if (left <= 0) return Freeze();
    if (left < before && left <= FirstWarning) {
        HeroText::Say(Text("Frozen in ", int(left), "..."), StringStatusColor::Frozen_Color);
    }
}

void PlayerWeatherEffectHandler::Freeze() {
    SetFrozen(true);
    hero->Movement = hero->Rigidbody->velocity = Zero;
    if (auto* aim = PlayerIKShootingHandler::Instance()) aim->ToggleWeaponAndIK(false);
    ice->transform.SetRotation(NoTurn);  // towards the camera
    CountTaps(0);
    frozenActive_FB.Play();
}

void PlayerWeatherEffectHandler::SetFrozen(bool on) {
    hero->IsFrozen = on;
    hero->AnimatorController->SetStill(on);
    Get<ModelRenderer>()->look.ice = on;
    ice->SetActive(on);
}

// --- Out of it ---

void PlayerWeatherEffectHandler::ListenForTaps() {
    timeSinceLastTap += Time::Delta();
    if (IsTapped()) {
        CountTaps(currentTaps + 1);
        frozenClick_FB.Play();
        if (currentTaps >= tapsToBreakIce) BreakIce();
    } else if (timeSinceLastTap > tapResetTime && currentTaps > 0) {
        CountTaps(0);
    }
}

/// Each push of the stick is one, too.
bool PlayerWeatherEffectHandler::IsTapped() {
    constexpr float LeastTilt = 0.1f;
    if (Input::Primary().wasPressed) return true;
    const Vec2 tilt = hero->JoyStick ? glm::abs(hero->JoyStick->Direction()) : Vec2(0);
    const bool isPushed = std::max(tilt.x, tilt.y) > LeastTilt;
    moveTapTimer = isPushed ? moveTapTimer + Time::Delta() : PushTime;
    if (!isPushed || moveTapTimer < PushTime) return false;
    moveTapTimer = 0;
    return true;
}

void PlayerWeatherEffectHandler::CountTaps(int taps) {
    constexpr float LeastIce = 0.6f;  // of its size, when it breaks
    currentTaps = taps;
    timeSinceLastTap = 0;
    ice->transform.SetLocalScale(Lerp(1.0f, LeastIce, float(taps) / float(tapsToBreakIce)));
    ShowHint(taps == 0);
}

void PlayerWeatherEffectHandler::ShowHint(bool on) {
    constexpr Vec3 Away{0.8f, 1.5f, -1.5f}, Touching{0.4f, 1.6f, -1.0f};  // of the hero
    constexpr float Beat = 0.22f;
    if (on == hint->IsActiveSelf()) return;
    hint->SetActive(on);
    tapping.Kill();
    if (!on) return;
    hint->transform.SetLocalPosition(Away);
    tapping = Tween::MoveLocal(hint->transform, Touching, Beat)
                  .SetEase(Ease::InQuad)
                  .SetLoops(Tween::Endless, TweenLoop::BackAndForth);
}

void PlayerWeatherEffectHandler::BreakIce() {
    Thaw();
    if (auto* aim = PlayerIKShootingHandler::Instance()) aim->ReactivateIKAndWeaponsAfterClimbing();
    frozenBroke_FB.Play();
}

/// The dead get nothing else back: their revival does the rest.
void PlayerWeatherEffectHandler::Thaw() {
    idleTimer = 0;
    if (!hero->IsFrozen) return;
    ShowHint(false);
    SetFrozen(false);
    frozenActive_FB.Restore();
}
