#pragma once
#include "engine/sound/Sound.h"
#include "game/ui/effects/ScreenEffectTarget.h"

/// Turns a knob of the mixing desk away from where it usually stands.
class MixerEffectTarget : public ScreenEffectTarget {
public:
    MixerEffectTarget(float SoundMixer::*knob, float full) : knob(knob), full(full) {}

    void Apply(float intensity) override { Sound::Mixer().*knob = Lerp(SoundMixer().*knob, full, intensity); }

private:
    float SoundMixer::*const knob;
    const float full;
};
