#include "tools/bake/sound/SoundWriter.h"

#include <vorbis/vorbisenc.h>

#include <algorithm>
#include <fstream>
#include <stdexcept>

#include "engine/core/Text.h"

namespace {
constexpr float Fidelity = 0.4f;    // of the encoder's -0.1 to 1: some 60 kilobits a second for each channel
constexpr int FramesAtOnce = 4096;  // the encoder's memory grows with them
constexpr int SerialNumber = 1;     // the same recipe gives the same file

/// One sound on its way through the encoder, whose parts have to be taken down in the opposite order.
class Encoder {
public:
    Encoder(const Recording& recording, const std::string& out) : recording(recording), file(out, std::ios::binary) {
        vorbis_info_init(&info);
        if (vorbis_encode_init_vbr(&info, recording.channels, recording.rate, Fidelity) != 0) {
            throw std::runtime_error(Text("can't encode ", out));
        }
        vorbis_comment_init(&comment);
        vorbis_analysis_init(&state, &info);
        vorbis_block_init(&state, &block);
        ogg_stream_init(&stream, SerialNumber);
    }
    ~Encoder() {
        ogg_stream_clear(&stream);
        vorbis_block_clear(&block);
        vorbis_dsp_clear(&state);
        vorbis_comment_clear(&comment);
        vorbis_info_clear(&info);
    }
    Encoder(const Encoder&) = delete;

    bool Write() {
        WriteHeader();
        const int frames = int(recording.samples.size()) / recording.channels;
        for (int first = 0; first < frames; first += FramesAtOnce)
            WriteFrames(first, std::min(frames, first + FramesAtOnce));
        vorbis_analysis_wrote(&state, 0);  // that was all
        WriteBlocks();
        file.close();
        return !file.fail();
    }

private:
    const Recording& recording;
    std::ofstream file;
    vorbis_info info{};
    vorbis_comment comment{};
    vorbis_dsp_state state{};
    vorbis_block block{};
    ogg_stream_state stream{};

    void WriteHeader() {
        std::string takes;
        for (int frame : recording.takes) takes += Text(takes.empty() ? SoundFile::TakesMark : " ", frame);
        if (!takes.empty()) vorbis_comment_add(&comment, takes.c_str());
        ogg_packet packets[3];
        vorbis_analysis_headerout(&state, &comment, &packets[0], &packets[1], &packets[2]);
        for (ogg_packet& packet : packets) ogg_stream_packetin(&stream, &packet);
        WritePages(ogg_stream_flush);
    }

    void WriteFrames(int first, int end) {
        float** channels = vorbis_analysis_buffer(&state, end - first);
        for (int frame = first; frame < end; frame++) {
            for (int channel = 0; channel < recording.channels; channel++) {
                channels[channel][frame - first] =
                    recording.samples[size_t(frame * recording.channels + channel)] / 32768.0f;
            }
        }
        vorbis_analysis_wrote(&state, end - first);
        WriteBlocks();
    }

    void WriteBlocks() {
        ogg_packet packet;
        while (vorbis_analysis_blockout(&state, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            while (vorbis_bitrate_flushpacket(&state, &packet)) {
                ogg_stream_packetin(&stream, &packet);
                WritePages(ogg_stream_pageout);
            }
        }
    }

    void WritePages(int (*next)(ogg_stream_state*, ogg_page*)) {
        ogg_page page;
        while (next(&stream, &page)) {
            file.write(reinterpret_cast<const char*>(page.header), page.header_len);
            file.write(reinterpret_cast<const char*>(page.body), page.body_len);
        }
    }
};
}  // namespace

void WriteSound(const Recording& recording, const std::string& out) {
    if (!Encoder(recording, out).Write()) throw std::runtime_error(Text("can't write ", out));
}
