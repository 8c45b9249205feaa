#pragma once
#include "game/core/Singleton.h"

enum class ScreenEffectType {
    None,
    NeonParty,
    LowHpGreyScale,
    BossWarning,
    DamageFlash,
    TimeStopFocus,
    InvincibleStar
};

/// Full-screen effects. So far there are none to see.
class ScreenEffectController : public Singleton<ScreenEffectController> {
public:
    void Play(ScreenEffectType /*effectType*/, float /*holdDurationOverride*/, float /*delay*/) {}
    void Stop(ScreenEffectType /*effectType*/) {}
};
