#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/Enums.h"

struct RunState;

/// The numbers that the tables give an item or a level of a skill.
struct EffectValues {
    float value = 0, value_2 = 0, value_3 = 0;
    float bonus = 0, bonus_2 = 0;  // what an item brings on top, while its condition holds

    /// The text with these numbers in their places: "+{value*100}% damage".
    std::string Fill(std::string_view text) const;
};

/// A number as tables write it: "0.5", "value" or "value_2*0.01".
struct Amount {
    float EffectValues::*source = nullptr;  // missing for a number of its own
    float factor = 1;

    float Of(const EffectValues& values) const { return source ? values.*source * factor : factor; }

    static std::optional<Amount> Parse(std::string_view text);
};

/// What an item or skill does to one of the hero's numbers, as tables write it: "MaxHP value" adds to a stat,
/// "moveSpeedMultiplier value*0.01" to a multiplier, and "coolDownSpeedMultiplier =value" replaces one.
struct StatChange {
    StatType stat = StatType::MaxHP;
    float RunState::*multiplier = nullptr;  // if this is what changes
    bool isPickupRange = false;             // or the share by which the hero reaches farther
    bool replaces = false;                  // what was there before; taken back, it is as at a run's beginning
    Amount amount;

    static std::optional<StatChange> Parse(std::string_view text);
};

namespace StatChanges {
/// Those of a table's cell; what can't be read is told and left out.
std::vector<StatChange> Parse(const std::vector<std::string>& texts);
/// Adds them all, `times` over, and tells who reckons with them; -1 takes them back.
void Apply(const std::vector<StatChange>& changes, const EffectValues& values, float times = 1);
}  // namespace StatChanges
