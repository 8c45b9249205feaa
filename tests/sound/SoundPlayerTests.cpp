// Plays into memory in place of a loudspeaker, and looks at what would be heard.
#define AL_ALEXT_PROTOTYPES
#include <AL/alc.h>
#include <AL/alext.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>

#include "engine/core/Log.h"
#include "engine/sound/SoundPlayer.h"

namespace {
constexpr int Rate = 44100;

class Speaker {
public:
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
    /// Left and right in turn.
    std::vector<float> Hear(float seconds) {
        std::vector<float> heard(static_cast<size_t>(seconds * Rate) * 2);
        alcRenderSamplesSOFT(device, heard.data(), static_cast<ALCsizei>(heard.size() / 2));
        return heard;
    }

private:
    ALCdevice* device = alcLoopbackOpenDeviceSOFT(nullptr);
    ALCcontext* context = nullptr;
};

float Peak(const std::vector<float>& heard) {
    float peak = 0;
    for (float sample : heard) peak = std::max(peak, std::abs(sample));
    return peak;
}
}  // namespace

TEST(SoundPlayer, AHundredLoudSoundsAtOnceStayInRange) {
    Speaker speaker;
    SoundPlayer player(BAKED_FOLDER);
    const std::vector<SoundRequest> crowd(100, {.sound = "explosion_big"});
    player.Play(crowd, {.musicVolume = 2.5f, .effectsVolume = 2.5f}, {.sound = "fight", .start = 1}, 1);
    float peak = Peak(speaker.Hear(2));
    printf("peak %f\n", peak);
    EXPECT_GT(peak, 0.5f);
    EXPECT_LE(peak, 1.0f);
}
