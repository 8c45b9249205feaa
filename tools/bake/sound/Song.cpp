#include "tools/bake/sound/Song.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "tools/bake/sound/SoundLayer.h"

namespace {
constexpr float Loudness = 0.13f;  // mean power of the whole loop
constexpr float Knee = 0.6f, Top = 0.89f;
constexpr float LowestUseful = 45;    // Hz
constexpr float PumpSeconds = 0.18f;  // how long a drum that pumps pushes the others down
constexpr int NumbersPerNote = 4;     // beat, pitch, beats held, loudness

/// One instrument: its layers, its notes, and its place in the mix.
struct Player {
    std::vector<SoundLayer> layers;
    std::vector<float> notes;
    float gain, pan, room, echo, duck;
    bool pumps;

    explicit Player(const RecipeValue& recipe)
        : notes(recipe.Numbers("notes")),
          gain(recipe.Number("gain", 1)),
          pan(recipe.Number("pan")),
          room(recipe.Number("room")),
          echo(recipe.Number("echo")),
          duck(recipe.Number("duck")),
          pumps(recipe.Flag("pumps")) {
        for (const RecipeValue& layer : recipe.items) layers.emplace_back(layer);
    }

    Signal Play(float pitch, float seconds) const;
};

Signal Player::Play(float pitch, float seconds) const {
    Signal note;
    uint32_t seed = 0;
    for (const SoundLayer& layer : layers) {
        Add(note, layer.Play({.pitch = pitch, .seconds = seconds, .seed = ++seed}), layer.at);
    }
    return note;
}

/// The players' notes on a ring of time, with what they send into echo and room.
class Mixdown {
public:
    Mixdown(const RecipeValue& settings, float beats);

    void Pump(const Player& drum);
    void Add(const Player& player);
    MusicLoop Finish();

private:
    float framesPerBeat, echoBeats, echoes, roomSize;
    size_t length;
    MusicLoop loop;
    Signal toRoom, toEcho, pump;

    Signal PlayDry(const Player& player) const;
    void AddEcho();
    void AddRoom();
    void Level();
};

Mixdown::Mixdown(const RecipeValue& settings, float beats)
    : framesPerBeat(SampleRate * 60 / settings.Number("tempo", 120)),
      echoBeats(settings.Number("echo", 0.75f)),
      echoes(settings.Number("echoes", 0.4f)),
      roomSize(settings.Number("size", 0.6f)),
      length(static_cast<size_t>(std::lround(beats * framesPerBeat))) {
    if (length == 0) settings.Complain("the song has no section");
    for (Signal* signal : {&loop.left, &loop.right, &toRoom, &toEcho, &pump}) signal->resize(length);
}

void Mixdown::Pump(const Player& drum) {
    const size_t pushed = static_cast<size_t>(PumpSeconds * SampleRate);
    for (size_t note = 0; note < drum.notes.size(); note += NumbersPerNote) {
        const size_t start = static_cast<size_t>(drum.notes[note] * framesPerBeat);
        for (size_t i = 0; i < pushed; i++) {
            float& level = pump[(start + i) % length];
            level = std::max(level, 1 - static_cast<float>(i) / pushed);
        }
    }
}

/// All notes of one instrument in mono. The same note is made once and laid down wherever it comes.
Signal Mixdown::PlayDry(const Player& player) const {
    Signal dry(length);
    std::map<std::pair<float, float>, Signal> made;
    for (size_t at = 0; at < player.notes.size(); at += NumbersPerNote) {
        const float beat = player.notes[at], pitch = player.notes[at + 1];
        const float held = player.notes[at + 2], loud = player.notes[at + 3];
        Signal& sound = made[{pitch, held}];
        if (sound.empty()) sound = player.Play(pitch, held * framesPerBeat / SampleRate);
        size_t frame = static_cast<size_t>(beat * framesPerBeat) % length;
        for (float sample : sound) {
            dry[frame] += sample * loud;
            if (++frame == length) frame = 0;
        }
    }
    return dry;
}

void Mixdown::Add(const Player& player) {
    const Signal dry = PlayDry(player);
    const float angle = (player.pan + 1) * Pi / 4;
    const float left = std::cos(angle) * player.gain, right = std::sin(angle) * player.gain;
    for (size_t i = 0; i < length; i++) {
        const float sample = dry[i] * (1 - player.duck * pump[i]);
        loop.left[i] += sample * left;
        loop.right[i] += sample * right;
        toRoom[i] += sample * player.gain * player.room;
        toEcho[i] += sample * player.gain * player.echo;
    }
}

/// Echoes that swap sides.
void Mixdown::AddEcho() {
    const size_t delay = static_cast<size_t>(echoBeats * framesPerBeat);
    float level = echoes;
    for (size_t repeat = 1; level > 0.02f; repeat++, level *= echoes) {
        Signal& side = repeat % 2 ? loop.left : loop.right;
        for (size_t i = 0; i < length; i++) {
            const float echo = toEcho[i] * level;
            const size_t frame = (i + repeat * delay) % length;
            side[frame] += echo;
            toRoom[frame] += echo * 0.2f;
        }
    }
}

/// The room hears the loop twice, so that the end still rings in the beginning.
void Mixdown::AddRoom() {
    EchoRoom room(roomSize, 0.5f);
    for (float sample : toRoom) room.Feed(sample);
    for (size_t i = 0; i < length; i++) {
        room.Feed(toRoom[i]);
        loop.left[i] += room.left;
        loop.right[i] += room.right;
    }
}

void Mixdown::Level() {
    double power = 0;
    for (Signal* side : {&loop.left, &loop.right}) {
        ToneFilter rumble;
        rumble.Tune(LowestUseful, 0.7f);
        for (float sample : *side) rumble.Feed(sample);
        for (float& sample : *side) {
            rumble.Feed(sample);
            sample = rumble.High();
            power += sample * sample;
        }
    }
    const float gain = Loudness / static_cast<float>(std::sqrt(power / (2 * length)) + 1e-9);
    for (Signal* side : {&loop.left, &loop.right}) {
        for (float& sample : *side) sample = SoftLimit(sample * gain, Knee, Top);
    }
}

MusicLoop Mixdown::Finish() {
    AddEcho();
    AddRoom();
    Level();
    return std::move(loop);
}
}  // namespace

MusicLoop PlaySong(const RecipeValue& settings, const RecipeValue& instruments, float beats) {
    const std::vector<Player> players(instruments.items.begin(), instruments.items.end());
    Mixdown mixdown(settings, beats);
    for (const Player& player : players) {
        if (player.pumps) mixdown.Pump(player);
    }
    for (const Player& player : players) mixdown.Add(player);
    return mixdown.Finish();
}
