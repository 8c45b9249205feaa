#include "game/ui/PitchController.h"

#include "engine/sound/Sound.h"
#include "game/core/EventManager.h"

void PitchController::OnCreate() {
    Singleton::OnCreate();
    using EventManager::RegisterEvent;
    using enum EventName;
    RegisterEvent(onHordeStart, {this, &PitchController::StartHorde});
    RegisterEvent(onHordeEnd, {this, &PitchController::EndHorde});
    RegisterEvent(onLevelUpPanelOpened, {this, &PitchController::OpenChoice});
    RegisterEvent(onLevelUpPanelClosed, {this, &PitchController::CloseChoice});
    RegisterEvent(multiKillActive, {this, &PitchController::BeginMultiKill});
    RegisterEvent(multiKillDeActive, {this, &PitchController::EndMultiKill});
    RegisterEvent(OnWaveStart, {this, &PitchController::StartWave});
    RegisterEvent(OnPlayerDie, {this, &PitchController::ResetPitch});
    RegisterEvent(onChapterEndOrRestartRun, {this, &PitchController::ResetPitch});
    ResetPitch();
}

// --- Shifts ---

void PitchController::Shift(Tween& tween, float& pitch, float targetPitch, float duration, float delay) {
    tween.Kill();
    tween = Tween::To(*this, pitch, targetPitch, duration).SetEase(Ease::Linear).SetDelay(delay).SetUnscaled();
}

void PitchController::ShiftMusicPitch(float targetPitch, float duration, float delay) {
    if (!isPitchLocked) Shift(music, Sound::Mixer().musicPitch, targetPitch, duration, delay);
}

void PitchController::ShiftSFXPitch(float targetPitch, float duration, float delay) {
    if (!isPitchLocked) Shift(effects, Sound::Mixer().effectsPitch, targetPitch, duration, delay);
}

void PitchController::ShiftBoth(float sfxPitch, float musicPitch, float duration) {
    Shift(effects, Sound::Mixer().effectsPitch, sfxPitch, duration);
    Shift(music, Sound::Mixer().musicPitch, musicPitch, duration);
}

void PitchController::ResetPitch() {
    constexpr float Quickly = 0.1f;
    StopRoutine(horde);
    isPitchLocked = false;
    ShiftBoth(1, 1, Quickly);
}

Routine PitchController::HordeAudioBoost(float duration, float sfxPitch, float musicPitch) {
    constexpr float Comes = 0.5f, Goes = 1;
    isPitchLocked = true;
    ShiftBoth(sfxPitch, musicPitch, Comes);
    co_await Seconds(duration);
    ShiftBoth(1, 1, Goes);
    co_await Seconds(Goes);
    isPitchLocked = false;
}

// --- Moments ---

/// A tune that hurries and steps that grow heavy. Much more of either sounds like a fault.
void PitchController::StartHorde() {
    constexpr float Longest = 8, Effects = 0.85f, Music = 1.08f;
    StopRoutine(horde);
    horde = StartRoutine(HordeAudioBoost(Longest, Effects, Music));
}

/// It may end with its wave, and the shop stops the clock that its boost waits for.
void PitchController::EndHorde() {
    if (isPitchLocked) ResetPitch();
}

void PitchController::OpenChoice() {
    ShiftSFXPitch(0.8f, 0.5f);
}
void PitchController::CloseChoice() {
    ShiftSFXPitch(1, 0.5f);
}
void PitchController::BeginMultiKill() {
    ShiftMusicPitch(0.7f, 1);
}
void PitchController::EndMultiKill() {
    ShiftMusicPitch(1, 0.5f);
}
void PitchController::StartWave() {
    ShiftMusicPitch(1, 0.5f);
}
