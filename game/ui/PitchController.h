#pragma once
#include "engine/tween/Tween.h"
#include "game/core/Singleton.h"

/// Turns the pitch of music and effects with the moment: a horde hurries the tune, a choice slows the world. Times are
/// seconds; they run on while the game is paused.
class PitchController : public Singleton<PitchController> {
public:
    void ShiftMusicPitch(float targetPitch, float duration, float delay = 0);
    void ShiftSFXPitch(float targetPitch, float duration, float delay = 0);
    /// Everything at its own pitch, whatever has shifted it.
    void ResetPitch();
    /// For so many seconds of the fight. Until then nobody else has a say.
    Routine HordeAudioBoost(float duration, float sfxPitch, float musicPitch);

    void OnCreate() override;

private:
    Tween music, effects;
    RoutineHandle horde;
    bool isPitchLocked = false;

    void Shift(Tween& tween, float& pitch, float targetPitch, float duration, float delay = 0);
    void ShiftBoth(float sfxPitch, float musicPitch, float duration);
    void StartHorde();
    void EndHorde();
    void OpenChoice();
    void CloseChoice();
    void BeginMultiKill();
    void EndMultiKill();
    void StartWave();
};
