#include "game/ui/effects/BeatManager.h"

#include <utility>

#include "engine/sound/Sound.h"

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
    const int beat = int(Sound::MusicTime() * double(TempoOf(Sound::Music().sound) / Minute));
    if (std::exchange(CurrentBeat, beat) != beat && OnBeat) OnBeat(beat);
}
