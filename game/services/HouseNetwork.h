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

    /// One of the shops, over the whole of a place: with the star beside the words, or above them where there is room.
    static void Paint(Object& parent, const Place& place, int shop);

private:
    std::array<bool, CountOf<AdFormat>> isLoaded{};
    Ref<Object> page;
    std::array<Ref<Object>, 2> strips;  // the one that stays, and above it the one that comes for a while
    Showing current;
    float musicBefore = 1;

    Ref<Object>& StripOf(AdFormat format) { return strips[size_t(format) - size_t(AdFormat::Banner)]; }
    void ShowStrip(AdFormat format);
    Button& BuildPage(Ref<Dial>& clock, Ref<Label>& words, bool isRewarded);
    Routine Play(Ref<Dial> clock, Ref<Label> words);
    void Close(bool isWatched);
};
