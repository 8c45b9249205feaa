#pragma once
#include <map>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/sound/MusicLoop.h"
#include "engine/sound/SoundFilters.h"

/// Turns requests into voices of the current OpenAL context: so many at once, the quietest gives way.
class SoundPlayer {
public:
    static constexpr int VoiceCount = 28;

    /// Sounds and music lie in folders of these names in the folder of what was baked.
    explicit SoundPlayer(std::string bakedFolder);
    ~SoundPlayer();
    SoundPlayer(const SoundPlayer&) = delete;

    void Play(std::span<const SoundRequest> requests, const SoundMixer& mixer, const SoundMusic& music, float seconds);
    MusicPlace Heard() const;
    /// Reads an effect before it is first heard.
    void Load(std::string_view sound) { TakesOf(sound); }

private:
    struct EffectVoice {
        unsigned source = 0;
        float gain = 0, pitch = 1;
    };
    /// A loop that plays; the one that leaves still sounds while the next one comes.
    struct LoopVoice {
        std::unique_ptr<MusicLoop> music;
        float level = 0;   // 0 to 1
        float change = 0;  // of the level, each second
    };

    std::string bakedFolder;
    SoundFilters filters;
    std::vector<EffectVoice> voices;
    std::vector<LoopVoice> loops;
    int musicStart = 0;
    float musicVolume = 1;                                            // follows the desk without a jump
    std::map<std::string, std::vector<unsigned>, std::less<>> takes;  // buffers of each effect

    const std::vector<unsigned>& TakesOf(std::string_view sound);
    void Start(const SoundRequest& request, const SoundMixer& mixer);
    EffectVoice* FindVoice(float gain);
    void ChangeMusic(const SoundMusic& music);
    void FadeMusic(const SoundMixer& mixer, float seconds);
};
