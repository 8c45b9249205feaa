#pragma once
#define AL_ALEXT_PROTOTYPES
#include <AL/alc.h>
#include <AL/alext.h>

#include <vector>

/// Plays into memory in place of a loudspeaker: what a test hears.
class Speaker {
public:
    static constexpr int Rate = 44100;

    Speaker() {
        const ALCint attributes[] = {ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT,
                                     ALC_FLOAT_SOFT,           ALC_FREQUENCY,   Rate,
                                     ALC_OUTPUT_LIMITER_SOFT,  ALC_TRUE,        0};
        context = alcCreateContext(device, attributes);
        alcMakeContextCurrent(context);
    }
    ~Speaker() {
        alcMakeContextCurrent(nullptr);
        alcDestroyContext(context);
        alcCloseDevice(device);
    }
    Speaker(const Speaker&) = delete;

    /// Left and right in turn.
    std::vector<float> Hear(float seconds) const {
        std::vector<float> heard(static_cast<size_t>(seconds * Rate) * 2);
        alcRenderSamplesSOFT(device, heard.data(), static_cast<ALCsizei>(heard.size() / 2));
        return heard;
    }

private:
    ALCdevice* device = alcLoopbackOpenDeviceSOFT(nullptr);
    ALCcontext* context = nullptr;
};
