#include "tools/bake/sound/SoundBaker.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Text.h"
#include "engine/sound/Recording.h"
#include "tools/bake/Recipe.h"
#include "tools/bake/sound/Effect.h"
#include "tools/bake/sound/Song.h"
#include "engine/files/Folders.h"

namespace {
const std::string Words = Folders::Project() + "/art/synth/";

void Write(const Recording& recording, const std::string& out) {
    if (!WriteRecording(recording, out)) throw std::runtime_error(Text("can't write ", out));
}

int16_t Whole(float sample) {
    return static_cast<int16_t>(std::lround(std::clamp(sample, -1.0f, 1.0f) * 32767));
}
}  // namespace

void BakeEffect(const std::string& recipe, const std::string& out) {
    Recipe script;
    for (const char* words : {"notes.lua", "effects.lua"}) script.Run(Words + words);
    script.Run(recipe);
    Recording recording{.rate = SampleRate, .channels = 1};
    const std::vector<Signal> takes = MixEffect(script.Global("layers"), script.Global("mix"));
    for (const Signal& take : takes) {
        if (takes.size() > 1) recording.takes.push_back(static_cast<int>(recording.samples.size()));
        std::ranges::transform(take, std::back_inserter(recording.samples), Whole);
    }
    Write(recording, out);
}

void BakeMusic(const std::string& recipe, const std::string& out) {
    Recipe script;
    for (const char* words : {"notes.lua", "music.lua"}) script.Run(Words + words);
    script.Run(recipe);
    const RecipeValue beats = script.Global("beats");
    const MusicLoop loop = PlaySong(script.Global("settings"), script.Global("instruments"), beats.AsNumber());
    Recording recording{.rate = SampleRate, .channels = 2};
    for (size_t i = 0; i < loop.left.size(); i++) {
        recording.samples.push_back(Whole(loop.left[i]));
        recording.samples.push_back(Whole(loop.right[i]));
    }
    Write(recording, out);
}
