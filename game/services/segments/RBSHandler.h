#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Record.h"
#include "game/services/segments/LuaRule.h"

/// How often adverts interrupt a kind of player.
struct UserStrategy {
    std::string name;
    Within<float, 0, 1000000> interAdsInterval = 0;  // seconds
    bool showBannerAds = false;

    RECORD(name, interAdsInterval, showBannerAds)
};

/// The document that comes from afar: a small program that names one of the strategies.
struct RBSConfig {
    std::string rule;
    std::vector<UserStrategy> strategies;

    RECORD(rule, strategies)
};

struct UserAttributes {
    std::string country_code;  // lower case
    int tier = 0;              // of countries, 1 to 4
    std::string network, campaign, adgroup, creative;
    int inter_ads_count = 0, reward_ads_count = 0;
    std::string date_created, last_date_online;
};

/// Finds the strategy for this player, again whenever something about him changes.
class RBSHandler {
public:
    using Value = LuaRule::Value;
    Callback<void(const std::string& key, const Value& value)> UpdateUserPropertyEvent;

    RBSHandler(UserAttributes attributes, UserStrategy defaultStrategy);
    /// The document as it came; one that can't be read leaves everything as it was.
    void SetConfig(const std::string& document);
    void SetConfig(RBSConfig config);

    void OnInterAdsRecorded();
    void OnRewardAdsRecorded();
    void SetUserAttribution(std::string network, std::string campaign, std::string adgroup, std::string creative);
    void SetUserCountryCode(std::string_view country_code);
    const UserAttributes& Attributes() const { return attributes; }
    const UserStrategy& CurrentUserStrategy() const { return strategy; }

private:
    UserAttributes attributes;
    UserStrategy defaultStrategy, strategy;
    RBSConfig config;
    LuaRule rule;
    int64_t firstOpenDate, lastOpenDate;  // seconds since 1970

    void UpdateUserStrategy();
    void Publish(const std::string& key, const Value& value);
};
