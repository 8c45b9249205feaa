#include "game/services/segments/Segments.h"

#include "engine/app/Outside.h"
#include "engine/core/Today.h"
#include "engine/files/Preferences.h"
#include "game/services/AdBanners.h"
#include "game/services/AdsManager.h"
#include "game/services/AnalyticsManager.h"
#include "game/services/RemoteConfigManager.h"
#include "game/services/native/BNA.h"

namespace {
// Kept from the first day on, for a rule that comes later.
constexpr const char *FirstOpened = "firstOpened", *LastOpened = "lastOpened";
constexpr const char *InterAds = "interAdsSeen", *RewardAds = "rewardAdsSeen";

/// What "...?network=somebody&campaign=spring" says of one of them.
std::string ValueIn(const std::string& address, std::string_view name) {
    for (const char before : {'?', '&'}) {
        const std::string words = Text(before, name, "=");
        const size_t found = address.find(words), start = found + words.size();
        if (found != address.npos) return address.substr(start, address.find('&', start) - start);
    }
    return "";
}

void Publish(const std::string& key, const RBSHandler::Value& value) {
    const auto* text = std::get_if<std::string>(&value);
    AnalyticsManager::SetUserProperty(key, text ? *text : Text(std::get<double>(value)));
}
}  // namespace

void Segments::Begin(const std::string& config, float interAdsInterval) {
    const std::string now = Today::Written(), first = Preferences::Text(FirstOpened, now),
                      last = Preferences::Text(LastOpened, now);
    {
        const Preferences::Together atOnce;
        Preferences::SetText(FirstOpened, first);
        Preferences::SetText(LastOpened, now);
    }
    if (config.empty()) return;
    player.emplace(UserAttributes{.inter_ads_count = Preferences::Whole(InterAds),
                                  .reward_ads_count = Preferences::Whole(RewardAds),
                                  .date_created = first,
                                  .last_date_online = last},
                   UserStrategy{.interAdsInterval = interAdsInterval, .showBannerAds = true});
    player->UpdateUserPropertyEvent = Publish;
    player->SetUserCountryCode(Outside::Country());
    if (!link.empty()) Attribute();
    player->SetConfig(config);
    Follow();
}

void Segments::NoteAdvert(AdFormat format) {
    const bool isReward = format == AdFormat::Rewarded;
    if (!isReward && format != AdFormat::Interstitial) return;
    const char* name = isReward ? RewardAds : InterAds;
    Preferences::SetWhole(name, Preferences::Whole(name) + 1);
    if (!player) return;
    isReward ? player->OnRewardAdsRecorded() : player->OnInterAdsRecorded();
    Follow();
}

void Segments::NoteLink(const std::string& address) {
    link = address;
    if (!player) return;
    Attribute();
    Follow();
}

void Segments::Attribute() {
    player->SetUserAttribution(ValueIn(link, "network"), ValueIn(link, "campaign"), ValueIn(link, "adgroup"),
                               ValueIn(link, "creative"));
}

void Segments::Follow() {
    const UserStrategy& strategy = player->CurrentUserStrategy();
    AdsManager::Instance()->interAdsInterval = strategy.interAdsInterval;
    if (RemoteConfigManager::Instance()->ads.bna_enabled) Get<BNA>()->SetVisible(strategy.showBannerAds);
    if (hasStrip == strategy.showBannerAds) return;
    hasStrip = strategy.showBannerAds;
    AdBanners::Instance()->SetBannerVisibility(hasStrip);
}
