#pragma once
#include <array>

#include "engine/interface/Widgets.h"
#include "game/core/Singleton.h"
#include "game/services/AdNetwork.h"

/// The town's own shops advertise in the game itself, for a reward only. It is always there, and earns nobody money.
class HouseNetwork : public Singleton<HouseNetwork>, public AdNetwork {
public:
    /// What a stage or a test can make of it.
    enum class Mood { Ready, Late, Empty, Failing, Offline };
    Mood mood = Mood::Ready;
    int next = 0;  // which shop comes next

    void Start(Callback<void()> onReady) override { onReady(); }
    void Load(AdFormat format, Callback<void(bool isLoaded)> onAnswer) override;
    bool IsReady(AdFormat format) const override;
    void Show(AdFormat format, Showing showing) override;
    bool IsInReach() const override { return mood != Mood::Offline; }

private:
    bool isLoaded = false;
    Ref<Object> page;
    Showing current;
    Callback<void(bool isLoaded)> onceLoaded;
    float musicBefore = 1;

    Button& BuildPage(Ref<Dial>& clock, Ref<Label>& words);
    Routine Play(Ref<Dial> clock, Ref<Label> words);
    void Close(bool isWatched);
};
