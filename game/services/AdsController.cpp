#include "game/services/AdsController.h"

#include "game/core/EventManager.h"
#include "game/core/Toast.h"
#include "game/save/SaveGameClass.h"
#include "game/services/AdsManager.h"
#include "game/services/AnalyticsManager.h"
#include "game/services/HouseNetwork.h"
#include "game/services/RemoteConfigManager.h"

void AdsController::OnCreate() {
    Singleton::OnCreate();
    EventManager::RegisterEvent(EventName::OnWaveStart, {this, &AdsController::ResetInterADS});
}

/// The first adverts are loaded when the settings from afar have come, or failed to.
void AdsController::OnStart() {
    AdsManager::Instance()->Initialize(*HouseNetwork::Instance());
    RemoteConfigManager::Instance()->OnFetchCompleted = [this] { ApplySettings(); };
    RemoteConfigManager::Instance()->Initialize();
}

void AdsController::ApplySettings() {
    constexpr float Never = 100000;  // a delay from which on nothing comes in this session
    const AdsRemoteConfig& settings = RemoteConfigManager::Instance()->ads;
    AdsManager& ads = *AdsManager::Instance();
    ads.LockInterAdsForSeconds(settings.interstitialAd_StartDelay);
    ads.interAdsInterval = settings.interstitialAd_Interval;
    ads.interAfterRewardedCooldown = settings.interstitialAd_Rewarded_Interval;
    if (settings.interstitialAd_StartDelay >= Never) ads.LockAppOpenAdsForSeconds(settings.interstitialAd_StartDelay);
    ads.Load(AdFormat::Interstitial);
    ads.Load(AdFormat::Rewarded);
}

void AdsController::ShowRewardAds(std::string_view placement, Callback<void()> onReward, Callback<void()> onClosed) {
    AdsManager& ads = *AdsManager::Instance();
    if (!ads.IsShowing() && !ads.IsRewardAdsAvailable())
        Toast::Say(HouseNetwork::Instance()->IsInReach() ? "ADS NOT AVAILABLE" : "NO INTERNET");
    struct Wait {
        std::string placement;
        Callback<void()> onReward, onClosed;
    };
    ads.ShowRewardAds([this, wait = std::make_shared<Wait>(
                                 Wait{std::string(placement), std::move(onReward), std::move(onClosed)})](bool isPaid) {
        if (isPaid) {
            AnalyticsManager::LogEvent("impr_reward_" + wait->placement);
            hasWatchRewardADS = true;
            if (wait->onReward) wait->onReward();
            KeepSaved();
        }
        if (wait->onClosed) wait->onClosed();
    });
}

void AdsController::ShowInterAds(Callback<void()> then) {
    const AdsController* controller = Instance();
    if (!controller || controller->hasWatchRewardADS || !AdsManager::Instance()) return then();
    AdsManager::Instance()->ShowInterAds(
        [then = std::make_shared<Callback<void()>>(std::move(then))](InterAdCloseReason) {
            if (*then) (*then)();
        });
}
