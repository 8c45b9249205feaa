#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Record.h"

/// What a publisher has agreed on with his attribution service. Only an adapter of that service reads most of it; what
/// is left out stays as the service has it.
struct AttributionSettings {
    std::string token;             // a secret between the two
    bool coppaCompliance = false;  // the game is for children: nobody asks them, and nothing is reported

    std::string logLevel = "info";  // "suppress" for none
    bool sendInBackground = false, launchDeferredDeeplink = true;
    std::string defaultTracker;
    bool costDataInAttribution = false, readDeviceIdsOnce = false;
    std::optional<Within<int, 1, 100000>> eventDeduplicationIdsMaxSize;
    float delayStart = 0;  // of the first session, in seconds
    std::string storeName, storeAppId;
    std::vector<std::string> urlStrategyDomains;
    bool useSubdomains = false, isDataResidency = false;  // of these domains
    bool preinstallTracking = false;
    std::string preinstallFilePath, socialAppId;
    // Of the other kind of phone
    bool storeAdsAttribution = true, advertisingId = true, vendorId = true, linkFeature = false;
    bool adNetworkAttribution = true, trackingConsent = false;
    std::optional<Within<int, 1, 360>> consentWaitingInterval;  // seconds

    RECORD(token, coppaCompliance, logLevel, sendInBackground, launchDeferredDeeplink, defaultTracker,
           costDataInAttribution, readDeviceIdsOnce, eventDeduplicationIdsMaxSize, delayStart, storeName, storeAppId,
           urlStrategyDomains, useSubdomains, isDataResidency, preinstallTracking, preinstallFilePath, socialAppId,
           storeAdsAttribution, advertisingId, vendorId, linkFeature, adNetworkAttribution, trackingConsent,
           consentWaitingInterval)

    /// Without what means nothing alone.
    AttributionSettings Tidy() const {
        AttributionSettings tidy = *this;
        std::erase(tidy.urlStrategyDomains, "");
        if (tidy.urlStrategyDomains.empty()) tidy.useSubdomains = tidy.isDataResidency = false;
        if (storeName.empty()) tidy.storeAppId.clear();
        return tidy;
    }
};
