#pragma once
#include "game/core/Singleton.h"
#include "game/services/MobileAdsBanner.h"

/// The strip of adverts at an edge of the screen. It takes its room from the safe area, so that it covers no button,
/// and is seen while more want it than not.
class AdBanners : public Singleton<AdBanners> {
public:
    float collapsibleBannerInterval = 10, collapsibleBannerShowDelayTime = 0.3f, collapsibleBannerShowDuration = 8;
    bool reloadAdaptiveBannerOnAdsClosed = false;
    bool isAtTop = false;
    bool isReplaced = false;  // by adverts that the phone draws there

    /// From the second network, along a chain of places.
    void UseMobileAdsAdaptiveBanner(std::string_view ids, float reloadDelay);
    /// From the first.
    void UseMediationBanner();
    /// One that unfolds, shown only on request.
    void UseMobileAdsCollapsibleBanner(std::string_view ids, float reloadDelay);

    /// A new one may pay more than the one before.
    void ReloadAfterFullScreenAd();
    /// Counts; it may fall below 0.
    void SetBannerVisibility(bool visible);
    bool GetBannerVisibility() const { return isShowingBanner > 0; }
    /// In pixels.
    static float GetAdaptiveBannerHeightInPixels();

    /// Both hear whether it can unfold. False if none may come now.
    bool ShowCollapsibleBanner(std::string placement, Callback<void(bool)> onOpen = {},
                               Callback<void(bool)> onClosed = {}, float extraDelay = 0);

    void OnCreate() override;
    void OnUpdate() override;

private:
    Ref<MobileAdsBanner> banner, collapsibleBanner;
    bool isInUse = false;
    int isShowingBanner = 0;
    bool doneCollapsibleBannerInterval = true, isCollapsibleBannerCollapsible = false;
    Callback<void(bool)> CollapsibleBannerOpeningEvent, CollapsibleBannerClosedEvent;

    MobileAdsBanner& Create(AdFormat format);
    void ApplyVisibility();
    Routine Unfold(float delay);
    Routine ShowForAWhile();
    void NoteCollapsibleClosed();
};
