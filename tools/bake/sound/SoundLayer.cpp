#include "tools/bake/sound/SoundLayer.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "engine/core/Math.h"

namespace {
constexpr int ControlStep = 16;    // samples between two looks at the curves
constexpr float Silence = 6.9f;    // a decay ends 60 dB down
constexpr float FadeOut = 0.004f;  // seconds at the very end, so that nothing clicks

struct Vowel {
    float hertz[3];
    float gains[3];
};

const std::map<char, Vowel> Vowels = {
    {'a', {{820, 1200, 2800}, {1, 0.6f, 0.25f}}}, {'e', {{450, 1800, 2600}, {1, 0.5f, 0.3f}}},
    {'i', {{300, 2250, 3000}, {1, 0.4f, 0.3f}}},  {'o', {{470, 820, 2700}, {1, 0.6f, 0.12f}}},
    {'u', {{330, 700, 2500}, {1, 0.35f, 0.08f}}}, {'w', {{280, 500, 2200}, {0.8f, 0.3f, 0.05f}}},
};

/// Rounds the corner that a jump of the wave leaves, or high notes would whistle.
float Corner(float phase, float step) {
    if (phase < step) {
        const float t = phase / step;
        return t + t - t * t - 1;
    }
    if (phase > 1 - step) {
        const float t = (phase - 1) / step;
        return t * t + t + t + 1;
    }
    return 0;
}
}  // namespace

SoundLayer::SoundLayer(const RecipeValue& recipe)
    : at(recipe.Number("at")),
      pitch(recipe, "pitch", 1, SoundCurve::Steps::Octaves),
      gain(recipe, "gain", 1, SoundCurve::Steps::Straight),
      attack(recipe.Number("attack", 0.002f)),
      hold(recipe.Number("hold")),
      decay(recipe.Number("decay", 0.2f)),
      sustain(recipe.Number("sustain")),
      release(recipe.Number("release", 0.05f)),
      width(recipe.Number("width", 0.5f)),
      fmRatio(recipe, "fmRatio", 2, SoundCurve::Steps::Straight),
      fmDepth(recipe, "fmDepth", 0, SoundCurve::Steps::Straight),
      vibratoRate(recipe.Number("vibratoRate", 6)),
      vibratoDepth(recipe.Number("vibrato")),
      tremoloRate(recipe.Number("tremoloRate", 8)),
      tremoloDepth(recipe.Number("tremolo")),
      wander(recipe.Number("wander")),
      low(recipe, "low", 0, SoundCurve::Steps::Octaves),
      high(recipe, "high", 0, SoundCurve::Steps::Octaves),
      band(recipe, "band", 0, SoundCurve::Steps::Octaves),
      sharpness(recipe.Number("sharpness", 0.7f)),
      vowels(recipe.Text("vowels")),
      throat(recipe.Number("throat", 1)),
      drive(recipe.Number("drive")),
      density(recipe.Number("density", 60)) {
    const std::map<std::string, Wave> waves = {
        {"sine", Wave::Sine},   {"triangle", Wave::Triangle}, {"saw", Wave::Saw},        {"square", Wave::Square},
        {"white", Wave::White}, {"pink", Wave::Pink},         {"crackle", Wave::Crackle}};
    const auto found = waves.find(recipe.Text("wave", "sine"));
    if (found == waves.end()) recipe.Complain("no wave is called '" + recipe.Text("wave") + "'");
    wave = found->second;
    for (char vowel : vowels) {
        if (!Vowels.contains(vowel)) recipe.Complain(std::string("no vowel is called '") + vowel + "'");
    }
    if (attack < 0 || hold < 0 || decay <= 0 || release <= 0 || at < 0) recipe.Complain("a time is too short");
}

float SoundLayer::Length(const PlayedNote& note) const {
    if (sustain > 0) return std::max(note.seconds, attack + hold) + release;
    const float whole = attack + hold + decay;
    return note.seconds > 0 ? std::min(whole, note.seconds + release) : whole;
}

float SoundLayer::Envelope(float seconds, const PlayedNote& note, float length) const {
    float level = 1;
    if (seconds < attack) {
        level = seconds / attack;
    } else if (seconds > attack + hold) {
        level = sustain + (1 - sustain) * std::exp(-(seconds - attack - hold) * Silence / decay);
    }
    const float held = std::max(note.seconds, attack + hold);
    if (note.seconds > 0 && seconds > held) level *= std::exp(-(seconds - held) * Silence / release);
    return level * std::min((length - seconds) / FadeOut, 1.0f);
}

Signal SoundLayer::Play(const PlayedNote& note) const {
    const float length = Length(note);
    Signal signal = wave >= Wave::White ? Noise(note, length) : Tone(note, length);
    if (!vowels.empty()) Speak(signal);
    if (drive > 0) {
        for (float& sample : signal) sample = std::tanh(sample * (1 + drive));
    }
    Strain(signal, length);
    float level = 0, step = 0;
    for (size_t i = 0; i < signal.size(); i++) {
        if (i % ControlStep == 0) {
            const auto levelAt = [&](size_t sample) {
                const float seconds = static_cast<float>(sample) / SampleRate;
                const float tremolo = tremoloDepth * (0.5f - 0.5f * std::cos(2 * Pi * tremoloRate * seconds));
                return std::max(Envelope(seconds, note, length), 0.0f) * gain.At(seconds, length) * (1 - tremolo);
            };
            level = levelAt(i);
            step = (levelAt(i + ControlStep) - level) / ControlStep;
        }
        signal[i] *= level;
        level += step;
    }
    return signal;
}

Signal SoundLayer::Tone(const PlayedNote& note, float length) const {
    Signal signal(static_cast<size_t>(length * SampleRate));
    NoiseSource chance(note.seed);
    float phase = 0, fmPhase = 0, step = 0, fmStep = 0, depth = 0, drift = 0, driftGoal = 0;
    for (size_t i = 0; i < signal.size(); i++) {
        if (i % ControlStep == 0) {
            const float seconds = static_cast<float>(i) / SampleRate;
            if (i % (ControlStep * 128) == 0) driftGoal = chance.Next() * wander;
            drift += (driftGoal - drift) * 0.02f;
            const float semitones = drift + vibratoDepth * std::sin(2 * Pi * vibratoRate * seconds);
            const float hertz = pitch.At(seconds, length) * note.pitch * std::exp2(semitones / 12);
            step = std::min(hertz / SampleRate, 0.45f);
            fmStep = step * fmRatio.At(seconds, length);
            depth = fmDepth.At(seconds, length) / (2 * Pi);
        }
        phase += step;
        phase -= std::floor(phase);
        fmPhase += fmStep;
        fmPhase -= std::floor(fmPhase);
        float bent = phase;
        if (depth > 0) bent += depth * std::sin(2 * Pi * fmPhase);
        bent -= std::floor(bent);
        switch (wave) {
            case Wave::Triangle:
                signal[i] = 1 - 4 * std::abs(bent - 0.5f);
                break;
            case Wave::Saw:
                signal[i] = 2 * bent - 1 - Corner(bent, step);
                break;
            case Wave::Square: {
                const float fall = bent + 1 - width;
                signal[i] = (bent < width ? 1 : -1) + Corner(bent, step) - Corner(fall - std::floor(fall), step);
                break;
            }
            default:
                signal[i] = std::sin(2 * Pi * bent);
        }
    }
    return signal;
}

Signal SoundLayer::Noise(const PlayedNote& note, float length) const {
    Signal signal(static_cast<size_t>(length * SampleRate));
    NoiseSource chance(note.seed);
    float slow = 0, middle = 0, fast = 0, crackle = 0;
    for (float& sample : signal) {
        const float white = chance.Next();
        if (wave == Wave::White) {
            sample = white;
        } else if (wave == Wave::Pink) {
            slow = 0.99765f * slow + white * 0.0990460f;
            middle = 0.96300f * middle + white * 0.2965164f;
            fast = 0.57000f * fast + white * 1.0526913f;
            sample = (slow + middle + fast + white * 0.1848f) * 0.25f;
        } else {
            const bool snaps = std::abs(white) * SampleRate < density;
            crackle = snaps ? 0.5f + std::abs(chance.Next()) * 0.5f : crackle * 0.985f;
            sample = crackle * chance.Next();
        }
    }
    return signal;
}

/// Three filters ring where a mouth does, and glide from vowel to vowel.
void SoundLayer::Speak(Signal& signal) const {
    ToneFilter mouth[3];
    float gains[3] = {};
    for (size_t i = 0; i < signal.size(); i++) {
        if (i % ControlStep == 0) {
            const float place = static_cast<float>(i) / signal.size() * (vowels.size() - 1);
            const Vowel& from = Vowels.at(vowels[static_cast<size_t>(place)]);
            const Vowel& to = Vowels.at(vowels[std::min(static_cast<size_t>(place) + 1, vowels.size() - 1)]);
            const float share = place - std::floor(place);
            for (int k = 0; k < 3; k++) {
                mouth[k].Tune(Lerp(from.hertz[k], to.hertz[k], share) * throat, 7);
                gains[k] = Lerp(from.gains[k], to.gains[k], share);
            }
        }
        float spoken = 0;
        for (int k = 0; k < 3; k++) {
            mouth[k].Feed(signal[i]);
            spoken += mouth[k].Band() * gains[k];
        }
        signal[i] = spoken * 2;
    }
}

void SoundLayer::Strain(Signal& signal, float length) const {
    const auto strain = [&](const SoundCurve& edge, float (ToneFilter::*part)() const) {
        if (!edge.IsSet()) return;
        ToneFilter filter;
        for (size_t i = 0; i < signal.size(); i++) {
            if (i % ControlStep == 0) filter.Tune(edge.At(static_cast<float>(i) / SampleRate, length), sharpness);
            filter.Feed(signal[i]);
            signal[i] = (filter.*part)();
        }
    };
    strain(band, &ToneFilter::Band);
    strain(low, &ToneFilter::Low);
    strain(high, &ToneFilter::High);
}
