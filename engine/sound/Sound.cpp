#include "engine/sound/Sound.h"

#include <cmath>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/core/Random.h"
#include "engine/files/Csv.h"

namespace {
constexpr float CrowdFades = 0.25f;     // seconds until a sound no longer counts as one of a crowd
constexpr float CrowdLimit = 5;         // so many of one kind at once are enough
constexpr float RowLasts = 0.6f;        // seconds between two that still count as "in a row"
constexpr float SmallestGain = 0.01f;   // nobody hears less
constexpr float FullVolumeWithin = 12;  // metres from the ear
constexpr float HalvedAfter = 15;       // metres beyond that
constexpr float PanWidth = 14;          // metres to the side for a sound at the edge
constexpr float WidestPan = 0.8f;
constexpr int Pentatonic[] = {0, 2, 4, 7, 9};

/// One line of the list, with what is remembered about it.
struct Cue {
    std::string_view sound;
    float volume = 1;
    float jitter = 0;  // semitones up or down
    float pause = 0;   // shortest time between two, in seconds
    int climb = 0;     // notes it climbs when played in a row

    double lastTime = -1000;
    float crowd = 0;
    int row = 0;
    int timesPlayed = 0;
};

struct State {
    std::set<std::string, std::less<>> names;  // never shrinks: the device reads them from its own thread
    std::map<std::string, Cue, std::less<>> cues;
    std::vector<SoundRequest> asked, ended;
    SoundMixer mixer;
    SoundMusic music;
    double now = 0;
};

State& The() {
    static State state;
    return state;
}

std::string_view KeepName(std::string_view name) {
    auto& names = The().names;
    auto found = names.find(name);
    return found != names.end() ? *found : *names.emplace(name).first;
}

Cue& FindCue(std::string_view name) {
    auto& cues = The().cues;
    auto found = cues.find(name);
    if (found == cues.end()) found = cues.emplace(name, Cue{.sound = KeepName(name)}).first;
    return found->second;
}

/// How many of a kind sound at this moment, older ones counting less and less.
float CrowdNow(const Cue& cue) {
    float elapsed = static_cast<float>(The().now - cue.lastTime);
    return cue.crowd * Clamp01(1 - elapsed / CrowdFades);
}

float ClimbedPitch(Cue& cue) {
    if (cue.climb == 0) return 1;
    cue.row = The().now - cue.lastTime < RowLasts ? cue.row + 1 : 0;
    // At the top it runs over the last few notes again, or a hundred coins would end on one shrill tone.
    int note = cue.row <= cue.climb ? cue.row : cue.climb - 3 + (cue.row - cue.climb - 1) % 4;
    note = std::max(note, 0);
    return std::exp2((note / 5) + Pentatonic[note % 5] / 12.0f);
}

void Place(SoundRequest& request, const Vec3& position) {
    const SoundMixer& mixer = The().mixer;
    if (!mixer.ear) return;
    Vec3 offset = position - *mixer.ear;
    request.pan = Clamp(Dot(offset, mixer.earRight) / PanWidth, -WidestPan, WidestPan);
    request.gain /= 1 + std::max(Length(offset) - FullVolumeWithin, 0.0f) / HalvedAfter;
}
}  // namespace

void Sound::Load(const Csv& list) {
    for (int row = 0; row < list.RowCount(); row++) {
        Cue& cue = FindCue(list.Cell(row, "name"));
        cue.sound = KeepName(list.Cell(row, "sound"));
        cue.volume = list.Real(row, "volume", 1);
        cue.jitter = list.Real(row, "jitter");
        cue.pause = list.Real(row, "pause");
        cue.climb = list.Whole(row, "climb");
    }
}

void Sound::Play(std::string_view name, const SoundOptions& options) {
    State& state = The();
    Cue& cue = FindCue(name);
    float crowd = CrowdNow(cue);
    if (cue.sound.empty() || state.now - cue.lastTime < cue.pause || crowd > CrowdLimit - 1) return;

    float jitter = std::exp2(Random::Looks().Range(-cue.jitter, cue.jitter) / 12);
    SoundRequest request{.sound = cue.sound,
                         .gain = cue.volume * options.intensity / std::sqrt(1 + crowd),
                         .pitch = options.pitch * jitter * ClimbedPitch(cue)};
    if (options.position) Place(request, *options.position);
    if (request.gain < SmallestGain) return;

    cue.crowd = crowd + 1;
    cue.lastTime = state.now;
    cue.timesPlayed++;
    state.asked.push_back(request);
}

int Sound::TimesPlayed(std::string_view name) {
    return FindCue(name).timesPlayed;
}

void Sound::PlayMusic(std::string_view name, float fadeSeconds) {
    SoundMusic& music = The().music;
    std::string_view sound = FindCue(name).sound;
    if (music.sound == sound) return;
    music = {.sound = sound, .fadeSeconds = fadeSeconds, .start = music.start + 1};
}

void Sound::StopMusic(std::string_view name, float fadeSeconds) {
    SoundMusic& music = The().music;
    if (music.sound != FindCue(name).sound) return;
    music = {.sound = {}, .fadeSeconds = fadeSeconds, .start = music.start + 1};
}

SoundMixer& Sound::Mixer() {
    return The().mixer;
}

void Sound::Advance(float realSeconds) {
    State& state = The();
    state.now += realSeconds;
    std::swap(state.ended, state.asked);
    state.asked.clear();
}

std::span<const SoundRequest> Sound::Requests() {
    return The().ended;
}

const SoundMusic& Sound::Music() {
    return The().music;
}

void Sound::Reset() {
    State& state = The();
    state.asked.clear();
    state.ended.clear();
    state.mixer = {};
    state.music = {.start = state.music.start + 1};
    for (auto& [name, cue] : state.cues) {
        cue.lastTime = -1000;
        cue.crowd = 0;
        cue.timesPlayed = 0;
    }
}
