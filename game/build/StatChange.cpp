#include "game/build/StatChange.h"

#include <utility>

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "game/core/EventManager.h"
#include "game/player/PlayerStatsManager.h"
#include "game/player/pickups/ItemScanHandler.h"

namespace {
constexpr std::pair<std::string_view, float EffectValues::*> Sources[] = {{"value", &EffectValues::value},
                                                                          {"value_2", &EffectValues::value_2},
                                                                          {"value_3", &EffectValues::value_3},
                                                                          {"bonus", &EffectValues::bonus},
                                                                          {"bonus_2", &EffectValues::bonus_2}};

constexpr std::pair<std::string_view, float RunState::*> Multipliers[] = {
    {"maxHPMultiplier", &RunState::maxHPMultiplier},
    {"maxShieldMultiplier", &RunState::maxShieldMultiplier},
    {"armorMultiplier", &RunState::armorMultiplier},
    {"moveSpeedMultiplier", &RunState::moveSpeedMultiplier},
    {"attackSpeedMultiplier", &RunState::attackSpeedMultiplier},
    {"attackRangeMultiplier", &RunState::attackRangeMultiplier},
    {"damageIncrease_Multiplier", &RunState::damageIncrease_Multiplier},
    {"playerDamageTakenAmplifier", &RunState::playerDamageTakenAmplifier},
    {"globalEnemyDamageTakenMultiplier", &RunState::globalEnemyDamageTakenMultiplier},
    {"globalEnemyHPMultiplier", &RunState::globalEnemyHPMultiplier},
    {"globalKnockbackMultiplier", &RunState::globalKnockbackMultiplier},
    {"explosionAmplifierKnockbackBonus", &RunState::explosionAmplifierKnockbackBonus},
    {"coolDownSpeedMultiplier", &RunState::coolDownSpeedMultiplier},
    {"damageReduction_Multiplier", &RunState::damageReduction_Multiplier},
    {"criticalDamageIncreasePercentage_BossFightOnly", &RunState::criticalDamageIncreasePercentage_BossFightOnly},
    {"attackRangeIncrease_BossFightOnly", &RunState::attackRangeIncrease_BossFightOnly},
};
constexpr std::string_view PickupRange = "pickupRangeMultiplier";

template <class Table>
auto Named(const Table& table, std::string_view name) -> decltype(table[0].second) {
    for (const auto& [known, meant] : table) {
        if (known == name) return meant;
    }
    return nullptr;
}

/// The two parts around the first `mark`; the second is empty without one.
std::pair<std::string_view, std::string_view> Split(std::string_view text, char mark) {
    const size_t place = text.find(mark);
    if (place == text.npos) return {Trimmed(text), {}};
    return {Trimmed(text.substr(0, place)), Trimmed(text.substr(place + 1))};
}

bool RaisesHealth(const StatChange& change) {
    if (change.multiplier) {
        return change.multiplier == &RunState::maxHPMultiplier || change.multiplier == &RunState::maxShieldMultiplier;
    }
    return !change.isPickupRange && change.stat == StatType::MaxHP;
}

void Add(const StatChange& change, float amount, PlayerStatsManager& stats) {
    if (change.replaces) {
        static_cast<RunState&>(stats).*change.multiplier = amount > 0 ? amount : RunState().*change.multiplier;
    } else if (change.multiplier) {
        static_cast<RunState&>(stats).*change.multiplier += amount;
    } else if (!change.isPickupRange) {
        stats.AddValueToSpecificStat(change.stat, amount);
    } else if (auto* scanner = ItemScanHandler::Instance()) {
        scanner->AddPickupRangeMultiplier(amount);
    }
}
}  // namespace

std::optional<Amount> Amount::Parse(std::string_view text) {
    const auto [name, factor] = Split(text, '*');
    const auto source = Named(Sources, name);
    const auto number = source ? (factor.empty() ? 1.0f : ParseReal(factor)) : ParseReal(text);
    if (!number) return {};
    return Amount{source, *number};
}

std::string EffectValues::Fill(std::string_view text) const {
    std::string filled;
    while (true) {
        const size_t open = text.find('{'), close = text.find('}', open);
        if (close == text.npos) return filled += text;
        filled += text.substr(0, open);
        const std::string_view place = text.substr(open + 1, close - open - 1);
        const auto amount = Amount::Parse(place);
        if (!amount) Log::Warning("No number is called ", place, " in: ", text);
        filled += amount ? Shortened(amount->Of(*this), 2) : std::string(place);
        text.remove_prefix(close + 1);
    }
}

std::optional<StatChange> StatChange::Parse(std::string_view text) {
    const auto [name, number] = Split(Trimmed(text), ' ');
    const bool replaces = number.starts_with('=');
    const auto amount = Amount::Parse(replaces ? number.substr(1) : number);
    if (!amount) return {};
    if (const auto multiplier = Named(Multipliers, name)) {
        return StatChange{.multiplier = multiplier, .replaces = replaces, .amount = *amount};
    }
    if (replaces) return {};
    if (name == PickupRange) return StatChange{.isPickupRange = true, .amount = *amount};
    if (const auto stat = MemberNamed<StatType>(name)) return StatChange{.stat = *stat, .amount = *amount};
    return {};
}

std::vector<StatChange> StatChanges::Parse(const std::vector<std::string>& texts) {
    std::vector<StatChange> changes;
    for (const std::string& text : texts) {
        if (const auto change = StatChange::Parse(text)) {
            changes.push_back(*change);
        } else {
            Log::Warning("Nobody knows how to change this: ", text);
        }
    }
    return changes;
}

void StatChanges::Apply(const std::vector<StatChange>& changes, const EffectValues& values, float times) {
    auto* stats = PlayerStatsManager::Instance();
    if (!stats) return;
    bool raisesHealth = false, raisesOthers = false;
    for (const StatChange& change : changes) {
        Add(change, change.amount.Of(values) * times, *stats);
        (RaisesHealth(change) ? raisesHealth : raisesOthers) = true;
    }
    if (raisesHealth) EventManager::TriggerEvent(EventName::onMaxHPRaised);
    if (raisesOthers) EventManager::TriggerEvent(EventName::OnWeaponAndStatsUpgraded);
}
