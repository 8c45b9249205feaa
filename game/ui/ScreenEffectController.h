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
    static void Play(ScreenEffectType /*effectType*/, float /*holdDurationOverride*/, float /*delay*/) {}
    static void Stop(ScreenEffectType /*effectType*/) {}
};
