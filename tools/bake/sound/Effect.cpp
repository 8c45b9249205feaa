#include "tools/bake/sound/Effect.h"

#include <algorithm>
#include <cmath>

#include "tools/bake/sound/SoundLayer.h"

namespace {
constexpr float Loudness = 0.17f;    // of the loudest stretch; the game's list sets the volumes
constexpr float Knee = 0.6f;         // where soft limiting begins
constexpr float Top = 0.89f;         // 1 dB below full scale, since players resample
constexpr float Quiet = 0.0015f;     // what follows after the last sample above this is cut off
constexpr float LongestTail = 1.2f;  // seconds for echoes to die away
constexpr float FadeOut = 0.006f;    // seconds at the end
constexpr float LowestUseful = 70;   // Hz; small speakers only rattle below

/// Repeats everything after `seconds`, each time softer.
void Echo(Signal& signal, float seconds, float share) {
    const size_t delay = static_cast<size_t>(seconds * SampleRate);
    for (size_t i = delay; i < signal.size(); i++) signal[i] += signal[i - delay] * share;
}

void PlaceInRoom(Signal& signal, float share, float size) {
    EchoRoom room(size, 0.5f);
    for (float& sample : signal) {
        room.Feed(sample);
        sample += room.left * share;
    }
}

void CutTail(Signal& signal) {
    const auto last = std::find_if(signal.rbegin(), signal.rend(), [](float s) { return std::abs(s) > Quiet; });
    signal.erase(last.base(), signal.end());
    const size_t fade = std::min(signal.size(), static_cast<size_t>(FadeOut * SampleRate));
    for (size_t i = 0; i < fade; i++) signal[signal.size() - 1 - i] *= static_cast<float>(i) / fade;
}

void Level(Signal& signal, float loudness) {
    const float gain = loudness / std::max(HeardLoudness(signal), 1e-6f);
    for (float& sample : signal) sample = SoftLimit(sample * gain, Knee, Top);
}
}  // namespace

std::vector<Signal> MixEffect(const RecipeValue& layers, const RecipeValue& mix) {
    if (layers.items.empty()) layers.Complain("the sound has no layer");
    std::vector<Signal> takes;
    uint32_t seed = 0;
    for (const RecipeValue& recipe : layers.items) {
        const size_t take = recipe.Whole("take", 1);
        if (takes.size() < take) takes.resize(take);
        const SoundLayer layer(recipe);
        Add(takes[take - 1], layer.Play({.seed = ++seed}), layer.at);
    }
    const float echo = mix.Number("echo"), room = mix.Number("room"), drive = mix.Number("drive");
    for (Signal& take : takes) {
        if (drive > 0) {
            for (float& sample : take) sample = std::tanh(sample * drive);
        }
        if (echo > 0 || room > 0) take.resize(take.size() + static_cast<size_t>(LongestTail * SampleRate));
        if (echo > 0) Echo(take, echo, mix.Number("echoes", 0.35f));
        if (room > 0) PlaceInRoom(take, room, mix.Number("size", 0.2f));
        RemoveRumble(take, LowestUseful);
        Level(take, Loudness * mix.Number("loud", 1));
        CutTail(take);
    }
    return takes;
}
