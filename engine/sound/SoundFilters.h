#pragma once
#include "engine/sound/Sound.h"

/// Muffles, thins and swims what sources play, as the mixing desk says. A device that can't does without.
class SoundFilters {
public:
    SoundFilters();
    ~SoundFilters();

    /// True if anything changed, and the sources have to be told.
    bool Set(const SoundMixer& mixer);
    void ApplyTo(unsigned source) const;

private:
    bool available = false;
    unsigned direct = 0, toChorus = 0;  // filters on the two ways that a source takes
    unsigned chorus = 0, chorusSlot = 0;
    float lowPass = 22000, highPass = 10, chorusDepth = 0;
};
