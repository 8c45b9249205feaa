#include "game/ui/effects/BeatManager.h"

#include <utility>

#include "engine/sound/Sound.h"
#include "engine/time/Time.h"

namespace {
/// Beats in a minute, as the loops were written.
float TempoOf(std::string_view loop) {
    constexpr std::pair<std::string_view, float> Tempos[] = {{"fight", 126}, {"event", 140}, {"boss", 144}};
    for (const auto& [name, tempo] : Tempos) {
        if (name == loop) return tempo;
    }
    return 100;
}
}  // namespace

void BeatManager::OnUpdate() {
    constexpr float Minute = 60;
    const SoundMusic& music = Sound::Music();
    if (std::exchange(songStart, music.start) != music.start) songTime = 0;
    songTime += Time::UnscaledDelta() * Sound::Mixer().musicPitch;
    const int beat = int(songTime * TempoOf(music.sound) / Minute);
    if (std::exchange(CurrentBeat, beat) != beat && OnBeat) OnBeat(beat);
}
