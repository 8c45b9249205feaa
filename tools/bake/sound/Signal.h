#pragma once
#include <cstddef>
#include <cstdint>
#include <vector>

/// Samples at the one rate at which everything is made.
using Signal = std::vector<float>;
constexpr int SampleRate = 44100;

/// Mixes a part in from a moment on; the sum grows as needed.
void Add(Signal& sum, const Signal& part, float seconds);

/// Chance for noise: the same seed gives the same sound.
class NoiseSource {
public:
    explicit NoiseSource(uint32_t seed) : state(seed * 2654435761u + 1) {}
    /// -1 to 1.
    float Next() {
        state = state * 1664525u + 1013904223u;
        return static_cast<float>(static_cast<int32_t>(state)) / 2147483648.0f;
    }

private:
    uint32_t state;
};

/// A filter whose edge may move at any time without a click.
class ToneFilter {
public:
    /// `sharpness` above 0.7 lets the edge ring.
    void Tune(float hertz, float sharpness);
    void Feed(float in);
    float Low() const { return low; }
    float Band() const { return band * damping; }
    float High() const { return high; }

private:
    float g = 0, damping = 1, scale = 1;
    float low = 0, band = 0, high = 0, memory1 = 0, memory2 = 0;
};

/// A small stereo room made of four echoes that feed each other.
class EchoRoom {
public:
    /// `size` 0 to 1: from a closet to a hall; `damping` 0 to 1: how soon its highs are swallowed.
    EchoRoom(float size, float damping);
    void Feed(float in);
    float left = 0, right = 0;

private:
    struct Line {
        Signal buffer;
        size_t at = 0;
        float damped = 0;
    };
    Line lines[4];
    float feedback, damping;
};

/// Bends whatever rises above `knee` so that it never passes `top`.
float SoftLimit(float value, float knee, float top);
/// The loudest stretch of 60 ms as a small speaker gives it, without the lows that it swallows.
float HeardLoudness(const Signal& signal);
/// Takes away what a speaker can't move to: the constant part and the rumble.
void RemoveRumble(Signal& signal, float hertz);
