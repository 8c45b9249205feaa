#pragma once
#include <array>

#include "engine/interface/Widgets.h"
#include "game/core/Singleton.h"
#include "game/services/AdNetwork.h"

/// The town's own shops advertise in the game itself. It is always there, and earns nobody money: so it brings adverts
/// that nobody asked for only where data/services.json says so.
class HouseNetwork : public Singleton<HouseNetwork>, public AdNetwork {
public:
    /// What a stage or a test can make of it.
    enum class Mood { Ready, Late, Empty, Failing, Offline };
    Mood mood = Mood::Ready;
    int next = 0;  // which shop comes next

    void Start(Callback<void()> onReady) override { onReady(); }
    void Load(AdFormat format, const std::string& unit, Callback<void(bool isLoaded)> onAnswer) override;
    bool IsReady(AdFormat format) const override;
    void Show(AdFormat format, Showing showing) override;
    void Hide(AdFormat strip) override;
    bool Offers(AdFormat format) const override;
    bool IsInReach() const override { return mood != Mood::Offline; }
    float BannerHeight() const override;

private:
    std::array<bool, CountOf<AdFormat>> isLoaded{};
    Ref<Object> page, strip;
    Showing current;
    float musicBefore = 1;

    void ShowStrip();
    Button& BuildPage(Ref<Dial>& clock, Ref<Label>& words, bool isRewarded);
    Routine Play(Ref<Dial> clock, Ref<Label> words);
    void Close(bool isWatched);
};
