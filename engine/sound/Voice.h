#pragma once
#include <cstdint>
#include <span>

/// What is the same for every source of the current OpenAL context, be it an effect or music.
namespace Voice {
unsigned NewSource();
bool IsPlaying(unsigned source);
void SetPitch(unsigned source, float pitch);
void Fill(unsigned buffer, int rate, int channels, std::span<const int16_t> samples);
}  // namespace Voice
