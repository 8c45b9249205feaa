#pragma once
#include <array>
#include <optional>

#include "game/core/Singleton.h"
#include "game/services/AdNetwork.h"

/// Why an advert that nobody asked for is over, or never came.
enum class InterAdCloseReason { None, Unloaded, Interval, ShowFailed, ShowSucceeded };

/// Loads adverts ahead and shows them at their time. Each request ends once: a rewarded one as paid or not.
class AdsManager : public Singleton<AdsManager> {
public:
    bool adsEnabled = true;                                        // those that nobody asked for
    float interAdsInterval = 25, interAfterRewardedCooldown = 15;  // seconds

    /// Whoever brings them. It lives longer than this.
    void Initialize(AdNetwork& chosen);
    bool Initialized() const { return isStarted; }

    void Load(AdFormat format);
    bool IsRewardAdsAvailable() const { return network && network->IsReady(AdFormat::Rewarded); }
    bool IsShowing() const { return showing.has_value(); }

    /// `onEnd` hears whether it has paid; without one that is ready, at once.
    void ShowRewardAds(Callback<void(bool isPaid)> onEnd);
    void ShowInterAds(Callback<void(InterAdCloseReason)> onEnd);
    /// False if none may come now.
    bool ShowAppOpenAds();

    /// In real time. Several of them overlap.
    void LockInterAdsForSeconds(float seconds);
    /// In the game's time.
    void LockAppOpenAdsForSeconds(float seconds);

    void OnUpdate() override;
    void OnApplicationResume() override { ShowAppOpenAds(); }

private:
    /// The one on the screen. Its reward may come a moment after it has closed.
    struct Request {
        AdFormat format{};
        int number = 0;
        Callback<void(bool isPaid)> onRewardedEnd;
        Callback<void(InterAdCloseReason)> onInterEnd;
        bool isPaid = false, isGone = false, wasShown = false;
        double gone = 0;
    };

    AdNetwork* network = nullptr;
    bool isStarted = false;
    std::optional<Request> showing;
    int requests = 0;
    std::array<int, CountOf<AdFormat>> failures{};
    double interLockedUntil = 0, appOpenLockedUntil = 0, appOpenLoaded = 0;

    void Show(Request request);
    void Conclude();
    void NoteLoad(AdFormat format, bool isLoaded);
};
