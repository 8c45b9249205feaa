#include "game/ui/effects/MultiKill.h"

#include "engine/time/Time.h"
#include "game/core/EventManager.h"
#include "game/core/ScreenShakeController.h"
#include "game/player/HeroText.h"
#include "game/player/PlayerHealth.h"
#include "game/ui/SoundController.h"

void MultiKill::OnCreate() {
    Singleton::OnCreate();
    using enum EventName;
    EventManager::RegisterEventWithParam(onEnemyDie, {this, &MultiKill::RegisterKill});
    EventManager::RegisterEvent(onCharacterLevelUp, {this, &MultiKill::ResetTimer});
    EventManager::RegisterEvent(onSuperWeaponCreativeTriggered, {this, &MultiKill::MakeWay});
    EventManager::RegisterEvent(onBossDie, {this, &MultiKill::MakeWay});
    EventManager::RegisterEvent(onChapterEndOrRestartRun, {this, &MultiKill::EndRun});
}

void MultiKill::OnUpdate() {
    timer_MultiKill += Time::Delta();
    if (timer_MultiKill < maxTimer_MultiKillCoolDown) return;
    timer_MultiKill = 0;
    killCount = 0;
}

void MultiKill::RegisterKill(Object&) {
    if (IsHappening() || ++killCount < triggerKillCountThreshold) return;
    killCount = 0;
    moment = StartRoutine(Celebrate());
}

Routine MultiKill::Celebrate() {
    auto* hero = PlayerHealth::Instance();
    if (!hero) co_return;
    hero->ActiveImmunityForDuration(multiKill_ActiveDuration);
    HeroText::Announce("MASSIVE KILL!");
    SoundController::PlaySoundEffect(GeneralSFXType::MultiKill);
    if (!Time::IsPaused()) {
        multiKill_FB.Play();
        ScreenShakeController::ActiveScreenShake(ScreenShakeType::HeavyImpact);
        EventManager::TriggerEvent(EventName::multiKillActive);
    }
    co_await Seconds(multiKill_ActiveDuration);
    EventManager::TriggerEvent(EventName::multiKillDeActive);
    co_await Seconds(coolDown_MultiKillCamera);
}

/// For what has a moment of its own.
void MultiKill::MakeWay() {
    EndMoment();
    moment = After(multiKill_ActiveDuration + coolDown_MultiKillCamera, [] {});
}

void MultiKill::EndRun() {
    EndMoment();
    killCount = 0;
}

void MultiKill::EndMoment() {
    if (!IsHappening()) return;
    StopRoutine(moment);
    EventManager::TriggerEvent(EventName::multiKillDeActive);
}
