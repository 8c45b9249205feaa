#include "game/services/segments/RBSHandler.h"

#include <algorithm>
#include <cctype>
#include <utility>

#include "engine/core/Log.h"
#include "engine/core/Today.h"
#include "engine/files/Read.h"

namespace {
// Where adverts earn most, and so on; elsewhere least.
constexpr std::string_view TierCountries[] = {"us au ca jp", "de fr be nl kr tw at se ch nz sg ie no hk dk vg vi gb",
                                              "br id mx kz ph sa th vn pl it my pe cl ro es za mm il cz hu cr bg ae pa "
                                              "pt gr sk om lt hr pr fi lv si kw qa ee cy re "
                                              "bw gy gp mt lu pg bs cu is vc mo dm td sb fo nr li tv mc pm"};

int TierOf(std::string_view country) {
    constexpr int Others = int(std::size(TierCountries)) + 1;
    if (country.size() != 2 || country.find(' ') != country.npos) return Others;
    const auto tier =
        std::ranges::find_if(TierCountries, [&](std::string_view all) { return all.find(country) != all.npos; });
    return int(tier - std::begin(TierCountries)) + 1;
}

int64_t Now() {
    return Today::SecondsOf(Today::Now());
}

/// A date that can't be read, or lies ahead, counts as now.
int64_t Moment(const std::string& date) {
    return std::min(Today::ReadSeconds(date).value_or(Now()), Now());
}
}  // namespace

RBSHandler::RBSHandler(UserAttributes given, UserStrategy usual)
    : attributes(std::move(given)),
      defaultStrategy(std::move(usual)),
      strategy(defaultStrategy),
      firstOpenDate(Moment(attributes.date_created)),
      lastOpenDate(Moment(attributes.last_date_online)) {}

void RBSHandler::SetConfig(const std::string& document) {
    const Json json = Json::Parse("the players' strategies", document);
    if (json.IsObject()) SetConfig(Read<RBSConfig>(json));
}

void RBSHandler::SetConfig(RBSConfig given) {
    config = std::move(given);
    rule = LuaRule(config.rule);
    if (!rule.IsValid()) Log::Info("RBS: Rule error");
    UpdateUserStrategy();
}

void RBSHandler::UpdateUserStrategy() {
    strategy = defaultStrategy;
    if (!rule.IsValid()) return;
    const std::pair<const char*, Value> known[] = {{"country_code", attributes.country_code},
                                                   {"tier", double(attributes.tier)},
                                                   {"network", attributes.network},
                                                   {"campaign", attributes.campaign},
                                                   {"adgroup", attributes.adgroup},
                                                   {"creative", attributes.creative},
                                                   {"inter_ads_count", double(attributes.inter_ads_count)},
                                                   {"reward_ads_count", double(attributes.reward_ads_count)},
                                                   {"time_since_first_open", double(Now() - firstOpenDate)},
                                                   {"time_since_last_open", double(Now() - lastOpenDate)}};
    for (const auto& [name, value] : known) rule.Set(name, value);
    const std::optional<std::string> name = rule.Run();
    const auto found = std::ranges::find(config.strategies, name.value_or(""), &UserStrategy::name);
    if (name && !name->empty() && found != config.strategies.end()) strategy = *found;
}

void RBSHandler::Publish(const std::string& key, const Value& value) {
    if (UpdateUserPropertyEvent) UpdateUserPropertyEvent(key, value);
}

void RBSHandler::OnInterAdsRecorded() {
    attributes.inter_ads_count++;
    UpdateUserStrategy();
}

void RBSHandler::OnRewardAdsRecorded() {
    attributes.reward_ads_count++;
    UpdateUserStrategy();
}

/// The rule first runs once both his country and where he comes from are known.
void RBSHandler::SetUserAttribution(std::string network, std::string campaign, std::string adgroup,
                                    std::string creative) {
    attributes.network = std::move(network);
    attributes.campaign = std::move(campaign);
    attributes.adgroup = std::move(adgroup);
    attributes.creative = std::move(creative);
    Publish("network", attributes.network);
    Publish("campaign", attributes.campaign);
    Publish("adgroup", attributes.adgroup);
    Publish("creative", attributes.creative);
    if (!attributes.country_code.empty()) UpdateUserStrategy();
}

void RBSHandler::SetUserCountryCode(std::string_view country_code) {
    attributes.country_code = country_code;
    for (char& letter : attributes.country_code) letter = char(std::tolower(uint8_t(letter)));
    attributes.tier = TierOf(attributes.country_code);
    Publish("tier", double(attributes.tier));
    Publish("country_code", attributes.country_code);
    if (!attributes.network.empty()) UpdateUserStrategy();
}
