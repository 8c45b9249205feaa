#pragma once
#include <string_view>

#include "engine/interface/Widgets.h"
#include "game/core/Singleton.h"

/// Shows adverts that pay the player. So far an honest placeholder stands where one would play.
class AdsController : public Singleton<AdsController> {
public:
    /// Pays whoever waits until its end. Closed early, it pays nothing, and only says that it is gone.
    void ShowRewardAds(std::string_view placement, Callback<void()> onReward, Callback<void()> onClosed = {});
    /// Between two waves; calls once it is gone. So far there is none.
    static void ShowInterAds(Callback<void()> then) { then(); }

private:
    Ref<Object> advert;
    Callback<void()> reward, closed;

    Routine Play(Ref<Dial> clock);
    void End(bool isWatched);
};
