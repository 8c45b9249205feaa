#include "engine/sound/SoundFile.h"

#define STB_VORBIS_HEADER_ONLY
#include <stb/stb_vorbis.h>

#include <algorithm>
#include <string_view>

#include "engine/core/Text.h"

struct SoundFile::Decoder {
    stb_vorbis* file;
    stb_vorbis_info info;

    ~Decoder() { stb_vorbis_close(file); }
};

SoundFile::SoundFile(const std::filesystem::path& path) {
    int error = 0;
    stb_vorbis* file = stb_vorbis_open_filename(path.c_str(), &error, nullptr);
    if (!file) return;
    decoder = std::make_unique<Decoder>(file, stb_vorbis_get_info(file));
    if (Channels() > 2) decoder.reset();
}

SoundFile::~SoundFile() = default;
SoundFile::SoundFile(SoundFile&&) = default;

int SoundFile::Rate() const {
    return int(decoder->info.sample_rate);
}

int SoundFile::Channels() const {
    return decoder->info.channels;
}

std::vector<int> SoundFile::Takes() const {
    std::vector<int> takes;
    const stb_vorbis_comment comments = stb_vorbis_get_comment(decoder->file);
    for (int i = 0; i < comments.comment_list_length; i++) {
        std::string_view places = comments.comment_list[i];
        if (!places.starts_with(TakesMark)) continue;
        places.remove_prefix(std::string_view(TakesMark).size());
        while (!places.empty()) {
            const size_t end = std::min(places.find(' '), places.size());
            takes.push_back(ParseWhole(places.substr(0, end)).value_or(0));
            places.remove_prefix(std::min(end + 1, places.size()));
        }
    }
    return takes;
}

void SoundFile::Read(size_t frames, std::vector<int16_t>& samples) {
    const size_t before = samples.size(), channels = size_t(Channels());
    samples.resize(before + frames * channels);
    const int read = stb_vorbis_get_samples_short_interleaved(decoder->file, Channels(), samples.data() + before,
                                                              int(frames * channels));
    samples.resize(before + size_t(read) * channels);
}

void SoundFile::Rewind() {
    stb_vorbis_seek_start(decoder->file);
}

std::optional<Recording> SoundFile::ReadAll(const std::filesystem::path& path) {
    SoundFile file(path);
    if (!file.IsOpen()) return {};
    Recording recording{file.Rate(), file.Channels(), {}, file.Takes()};
    file.Read(stb_vorbis_stream_length_in_samples(file.decoder->file), recording.samples);
    if (recording.samples.empty()) return {};
    return recording;
}
