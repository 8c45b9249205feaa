#pragma once
#include "engine/core/Callback.h"
#include "game/core/Singleton.h"

/// Counts the beats of the music that plays.
class BeatManager : public Singleton<BeatManager> {
public:
    int CurrentBeat = -1;
    Callback<void(int)> OnBeat;

    void OnUpdate() override;
};
