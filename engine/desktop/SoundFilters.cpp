#include "engine/sound/SoundFilters.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/alc.h>
#include <AL/efx.h>

#include <algorithm>

#include "engine/core/Log.h"

namespace {
// The device's filters turn down what lies beyond these two places.
constexpr float HighPlace = 5000, LowPlace = 250;
constexpr float ChorusRate = 1.5f, ChorusDelay = 0.015f;
constexpr float ChorusShare = 0.5f;  // how much of the sound swims while the chorus is on

/// What is left at a place that lies `ratio` times beyond the edge of a filter of 12 dB an octave.
float Beyond(float ratio) {
    return ratio <= 1 ? 1 : 1 / (ratio * ratio);
}
}  // namespace

SoundFilters::SoundFilters() {
    ALCdevice* device = alcGetContextsDevice(alcGetCurrentContext());
    available = alcIsExtensionPresent(device, "ALC_EXT_EFX");
    if (!available) {
        Log::Info("This sound device has no filters; it plays without them");
        return;
    }
    alGenFilters(1, &direct);
    alFilteri(direct, AL_FILTER_TYPE, AL_FILTER_BANDPASS);
    alGenFilters(1, &toChorus);
    alFilteri(toChorus, AL_FILTER_TYPE, AL_FILTER_BANDPASS);
    alFilterf(toChorus, AL_BANDPASS_GAIN, ChorusShare);
    alGenEffects(1, &chorus);
    alEffecti(chorus, AL_EFFECT_TYPE, AL_EFFECT_CHORUS);
    alEffectf(chorus, AL_CHORUS_RATE, ChorusRate);
    alEffectf(chorus, AL_CHORUS_DELAY, ChorusDelay);
    alGenAuxiliaryEffectSlots(1, &chorusSlot);
}

SoundFilters::~SoundFilters() {
    if (!available) return;
    alDeleteAuxiliaryEffectSlots(1, &chorusSlot);
    alDeleteEffects(1, &chorus);
    alDeleteFilters(1, &toChorus);
    alDeleteFilters(1, &direct);
}

bool SoundFilters::Set(const SoundMixer& mixer) {
    const bool same = mixer.lowPass == lowPass && mixer.highPass == highPass && mixer.chorus == chorusDepth;
    if (!available || same) return false;
    lowPass = mixer.lowPass;
    highPass = mixer.highPass;
    chorusDepth = mixer.chorus;
    for (unsigned filter : {direct, toChorus}) {
        alFilterf(filter, AL_BANDPASS_GAINHF, Beyond(HighPlace / std::max(lowPass, 20.0f)));
        alFilterf(filter, AL_BANDPASS_GAINLF, Beyond(highPass / LowPlace));
    }
    alEffectf(chorus, AL_CHORUS_DEPTH, Clamp01(chorusDepth));
    alAuxiliaryEffectSloti(chorusSlot, AL_EFFECTSLOT_EFFECT, chorus);
    return true;
}

void SoundFilters::ApplyTo(unsigned source) const {
    if (!available) return;
    alSourcei(source, AL_DIRECT_FILTER, direct);
    alSource3i(source, AL_AUXILIARY_SEND_FILTER, chorusDepth > 0 ? chorusSlot : AL_EFFECTSLOT_NULL, 0, toChorus);
}
