#pragma once
#include <string>

#include "engine/core/Callback.h"
#include "game/core/Singleton.h"

/// The way to adverts for everybody else. What one has paid is kept at once; whoever waits always hears its end.
class AdsController : public Singleton<AdsController> {
public:
    bool hasWatchRewardADS = false;  // since the last wave began
    bool isCheatAds = false;         // a developer's switch: rewards come at once, and nobody is interrupted

    /// Pays whoever watches to the end, and then says that it is gone. If none can come, a note says why.
    void ShowRewardAds(std::string_view placement, Callback<void()> onReward, Callback<void()> onClosed = {});
    /// Between two waves, unless the player has just watched one by himself. Calls once it is gone.
    static void ShowInterAds(Callback<void()> then);
    /// A strip that unfolds, or a second one for a while, where a publisher has one.
    static void ShowCollapsibleBanner(std::string placement);

    void OnCreate() override;
    void OnStart() override;

private:
    void ResetInterADS();
    void ApplySettings();
    void UseNativeAds();
    void ShowNativeAd(Callback<void()> then);
    Routine ShowAppOpenAdsRoutine();
};
