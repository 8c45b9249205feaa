#pragma once
#include "tools/bake/sound/Signal.h"
#include "tools/bake/sound/SoundCurve.h"

/// What a layer is asked to play: effects use the defaults, instruments a pitch and a length.
struct PlayedNote {
    float pitch = 1;    // multiplies the layer's own pitch
    float seconds = 0;  // how long it is held; 0 for as long as the layer lasts
    uint32_t seed = 1;
};

/// One voice of a sound: a tone or a noise with its envelope, filters and quirks.
class SoundLayer {
public:
    explicit SoundLayer(const RecipeValue& recipe);

    float at = 0;  // seconds into the sound
    Signal Play(const PlayedNote& note) const;

private:
    enum class Wave { Sine, Triangle, Saw, Square, White, Pink, Crackle };

    Wave wave = Wave::Sine;
    SoundCurve pitch, gain;
    float attack, hold, decay, sustain, release;  // seconds; sustain is the level that a held note falls to
    float width;                                  // share of a square wave that is up
    SoundCurve fmRatio, fmDepth;                  // a second sine that bends the first
    float vibratoRate, vibratoDepth;              // depth in semitones
    float tremoloRate, tremoloDepth;
    float wander;                // semitones of slow chance in the pitch: nothing alive is steady
    SoundCurve low, high, band;  // filters, Hz
    float sharpness;
    std::string vowels;  // "oa" speaks from o to a
    float throat;        // 2 is a child, 0.6 a giant
    float drive;
    float density;  // crackles each second

    float Length(const PlayedNote& note) const;
    float Envelope(float seconds, const PlayedNote& note, float length) const;
    Signal Tone(const PlayedNote& note, float length) const;
    Signal Noise(const PlayedNote& note, float length) const;
    void Speak(Signal& signal) const;
    void Strain(Signal& signal, float length) const;
};
