#include "engine/sound/Recording.h"

#include <algorithm>
#include <cstring>
#include <fstream>
#include <iterator>
#include <string>
#include <string_view>

// A WAV file is a list of chunks: four letters, a size, content. Takes are kept as its standard cue points.
namespace {
constexpr size_t CuePointSize = 24;

template <class Number>
void Put(std::string& out, Number number) {
    out.append(reinterpret_cast<const char*>(&number), sizeof number);
}

/// The number at a place, or 0 beyond the end.
template <class Number>
Number Take(std::string_view bytes, size_t at) {
    Number number = 0;
    if (at + sizeof number <= bytes.size()) std::memcpy(&number, bytes.data() + at, sizeof number);
    return number;
}

void PutChunk(std::string& out, std::string_view name, std::string_view content) {
    out += name;
    Put<uint32_t>(out, content.size());
    out += content;
}

std::string Format(const Recording& recording) {
    const int frameSize = recording.channels * 2;
    std::string out;
    Put<uint16_t>(out, 1);
    Put<uint16_t>(out, recording.channels);
    Put<uint32_t>(out, recording.rate);
    Put<uint32_t>(out, recording.rate * frameSize);
    Put<uint16_t>(out, frameSize);
    Put<uint16_t>(out, 16);
    return out;
}

std::string CuePoints(const std::vector<int>& takes) {
    std::string out;
    Put<uint32_t>(out, takes.size());
    for (size_t i = 0; i < takes.size(); i++) {
        Put<uint32_t>(out, i + 1);
        Put<uint32_t>(out, takes[i]);
        out += "data";
        Put<uint64_t>(out, 0);
        Put<uint32_t>(out, takes[i]);
    }
    return out;
}
}  // namespace

std::optional<Recording> ReadRecording(const std::filesystem::path& file) {
    std::ifstream stream(file, std::ios::binary);
    const std::string all{std::istreambuf_iterator<char>(stream), {}};
    std::string_view rest = all;
    if (rest.substr(0, 4) != "RIFF" || rest.size() < 12) return {};
    rest.remove_prefix(12);

    Recording recording{.rate = 0};
    while (rest.size() >= 8) {
        const std::string_view name = rest.substr(0, 4);
        const std::string_view content = rest.substr(8, Take<uint32_t>(rest, 4));
        if (name == "fmt ") {
            if (Take<uint16_t>(content, 0) != 1 || Take<uint16_t>(content, 14) != 16) return {};
            recording.channels = Take<uint16_t>(content, 2);
            recording.rate = Take<uint32_t>(content, 4);
        } else if (name == "data") {
            recording.samples.resize(content.size() / 2);
            std::memcpy(recording.samples.data(), content.data(), recording.samples.size() * 2);
        } else if (name == "cue ") {
            for (size_t at = 4; at + CuePointSize <= content.size(); at += CuePointSize) {
                recording.takes.push_back(Take<int32_t>(content, at + 4));
            }
        }
        rest.remove_prefix(std::min(rest.size(), 8 + content.size() + content.size() % 2));
    }
    if (recording.rate <= 0 || recording.channels < 1 || recording.channels > 2 || recording.samples.empty()) return {};
    return recording;
}

bool WriteRecording(const Recording& recording, const std::filesystem::path& file) {
    std::string chunks = "WAVE";
    PutChunk(chunks, "fmt ", Format(recording));
    if (!recording.takes.empty()) PutChunk(chunks, "cue ", CuePoints(recording.takes));
    PutChunk(chunks, "data", {reinterpret_cast<const char*>(recording.samples.data()), recording.samples.size() * 2});
    std::string all;
    PutChunk(all, "RIFF", chunks);
    std::ofstream stream(file, std::ios::binary);
    stream << all;
    stream.close();
    return !stream.fail();
}
