/*
 * Sets up OpenAL sources and buffers in one way for whoever plays through them: sources are placed
 * relative to the listener, distance doesn't dampen them, and samples are 16-bit.
 */
#include "engine/sound/Voice.h"

#include <AL/al.h>

#include "engine/core/Math.h"

namespace {
constexpr float LowestPitch = 0.05f, HighestPitch = 8;
}

unsigned Voice::NewSource() {
    unsigned source = 0;
    alGenSources(1, &source);
    // Places are worked out before: the device only hears left and right.
    alSourcei(source, AL_SOURCE_RELATIVE, AL_TRUE);
    alSourcef(source, AL_ROLLOFF_FACTOR, 0);
    alSourcef(source, AL_MAX_GAIN, 10);
    return source;
}

bool Voice::IsPlaying(unsigned source) {
    int state = 0;
    alGetSourcei(source, AL_SOURCE_STATE, &state);
    return state == AL_PLAYING;
}

void Voice::SetPitch(unsigned source, float pitch) {
    // OpenAL takes only pitches above zero, so a pitch of 0 is played at the lowest bound.
    alSourcef(source, AL_PITCH, Clamp(pitch, LowestPitch, HighestPitch));
}

void Voice::Fill(unsigned buffer, int rate, int channels, std::span<const int16_t> samples) {
    // Any channel count but 2 goes in as mono.
    const auto format = channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16;
    alBufferData(buffer, format, samples.data(), ALsizei(samples.size_bytes()), rate);
}
