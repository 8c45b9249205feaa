#pragma once
#include <cstdint>
#include <filesystem>
#include <optional>
#include <vector>

/// Recorded sound, as a WAV file of 16 bits holds it.
struct Recording {
    int rate = 44100;
    int channels = 1;
    std::vector<int16_t> samples;  // left and right in turn, if there are two channels
    std::vector<int> takes;        // frames at which each of several variations begins; none if there is only one
};

/// Nothing if the file is missing or is no such WAV.
std::optional<Recording> ReadRecording(const std::filesystem::path& file);
bool WriteRecording(const Recording& recording, const std::filesystem::path& file);
