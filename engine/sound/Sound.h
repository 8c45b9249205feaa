#pragma once
#include <optional>
#include <span>
#include <string_view>

#include "engine/core/Math.h"

class Csv;

/// How one effect is to be heard.
struct SoundOptions {
    float intensity = 1;           // loudness; 1 is as designed, and more is allowed
    float pitch = 1;               // 2 is an octave higher
    std::optional<Vec3> position;  // in the world: heard from where the main camera shows it
};

/// An effect that is to be played now, as the device gets it.
struct SoundRequest {
    std::string_view sound;  // the baked file's name; stays valid for good
    float gain = 1, pitch = 1;
    float pan = 0;   // -1 left to 1 right
    float take = 0;  // 0 to 1: which of its variations
};

/// The mixing desk: the game turns its knobs, and reads them back, at any time.
struct SoundMixer {
    float musicVolume = 1, effectsVolume = 1;  // above 1 is louder, and still clean
    float musicPitch = 1, effectsPitch = 1;
    float lowPass = 22000;  // Hz; what lies above is muffled
    float highPass = 10;    // Hz; what lies below is thinned
    float chorus = 0;       // 0 to 1; how far the sound swims
};

/// The loop that plays, as the device gets it.
struct SoundMusic {
    std::string_view sound;  // empty for silence
    float fadeSeconds = 1;   // how long the loop before it takes to leave
    int start = 0;           // changes each time a loop starts, also the same one again
};

/// How much of a loop has been heard.
struct MusicPlace {
    int start = 0;       // of which one
    double seconds = 0;  // its end doesn't matter
};

/// All that is heard. The game asks here; whoever owns a device plays what was asked for, and without one it is quiet.
namespace Sound {
/// Adds to the list of effects and loops, which begins as data/sounds.csv.
void Load(const Csv& list);

/// Plays an effect by its name in the list, or by its recipe's. Too many of one kind at once are thinned out.
void Play(std::string_view name, const SoundOptions& options = {});
/// How often an effect was heard since the last `Reset`; what was thinned out does not count.
int TimesPlayed(std::string_view name);

/// Fades over to a loop from its beginning; nothing changes if it already plays.
void PlayMusic(std::string_view name, float fadeSeconds = 1);
/// Fades a loop out; nothing changes if another one plays.
void StopMusic(std::string_view name, float fadeSeconds = 1);
/// Seconds of the loop that have been heard, for whoever keeps time with it.
double MusicTime();
/// From the device, whose music goes on while the game is held up.
void FollowMusic(const MusicPlace& heard);

SoundMixer& Mixer();

/// Ends a frame: what was asked for in it can now be read, what was asked for before is dropped.
void Advance(float realSeconds);
/// The effects of the frame that `Advance` ended.
std::span<const SoundRequest> Requests();
const SoundMusic& Music();

/// Quiet, with the desk as it was at the start; the list stays.
void Reset();
}  // namespace Sound
