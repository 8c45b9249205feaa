#include "tools/bake/sound/Signal.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Math.h"

void Add(Signal& sum, const Signal& part, float seconds) {
    const size_t start = static_cast<size_t>(seconds * SampleRate);
    if (sum.size() < start + part.size()) sum.resize(start + part.size());
    for (size_t i = 0; i < part.size(); i++) sum[start + i] += part[i];
}

void ToneFilter::Tune(float hertz, float sharpness) {
    g = std::tan(Pi * Clamp(hertz, 10, SampleRate * 0.45f) / SampleRate);
    damping = 1 / std::max(sharpness, 0.1f);
    scale = 1 / (1 + g * (g + damping));
}

void ToneFilter::Feed(float in) {
    high = (in - memory2 - (g + damping) * memory1) * scale;
    band = g * high + memory1;
    low = g * band + memory2;
    memory1 = g * high + band;
    memory2 = g * band + low;
}

EchoRoom::EchoRoom(float size, float damping)
    : feedback(0.55f + 0.33f * Clamp01(size)), damping(Clamp01(damping) * 0.7f) {
    // Lengths without a common divisor, or the echoes would gather to a tone.
    constexpr float Lengths[] = {1031, 1327, 1523, 1871};
    for (int i = 0; i < 4; i++) lines[i].buffer.resize(static_cast<size_t>(Lengths[i] * (0.5f + Clamp01(size))));
}

void EchoRoom::Feed(float in) {
    float out[4], sum = 0;
    for (int i = 0; i < 4; i++) {
        Line& line = lines[i];
        line.damped += (line.buffer[line.at] - line.damped) * (1 - damping);
        out[i] = line.damped;
        sum += out[i];
    }
    for (int i = 0; i < 4; i++) {
        Line& line = lines[i];
        line.buffer[line.at] = in + (out[i] - sum / 2) * feedback;
        line.at = (line.at + 1) % line.buffer.size();
    }
    left = out[0] - out[2];
    right = out[1] - out[3];
}

float SoftLimit(float value, float knee, float top) {
    const float size = std::abs(value);
    if (size <= knee) return value;
    const float room = top - knee;
    return std::copysign(knee + room * std::tanh((size - knee) / room), value);
}

float HeardLoudness(const Signal& signal) {
    Signal heard = signal;
    RemoveRumble(heard, 250);
    constexpr size_t Window = SampleRate * 60 / 1000;
    double energy = 0, loudest = 0;
    for (size_t i = 0; i < heard.size(); i++) {
        energy += heard[i] * heard[i];
        if (i >= Window) energy -= heard[i - Window] * heard[i - Window];
        loudest = std::max(loudest, energy);
    }
    return static_cast<float>(std::sqrt(loudest / Window));
}

void RemoveRumble(Signal& signal, float hertz) {
    ToneFilter filter;
    filter.Tune(hertz, 0.7f);
    for (float& sample : signal) {
        filter.Feed(sample);
        sample = filter.High();
    }
}
