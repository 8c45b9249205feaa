#include "game/save/Goal.h"

#include <algorithm>

#include "engine/files/Read.h"
#include "game/build/SkillList.h"
#include "game/save/SaveGameClass.h"

namespace {
/// What raises each counter, as players read it.
constexpr std::string_view Deeds[] = {"Buy things in a run's shop",
                                      "Sell things",
                                      "Merge weapons",
                                      "Buy power-ups",
                                      "Spend coins",
                                      "Spend gems",
                                      "Collect orbs",
                                      "Deal damage",
                                      "Kill zombies",
                                      "Kill elites",
                                      "Complete waves",
                                      "Win chapters",
                                      "Lose runs",
                                      "Play runs",
                                      "Come back on new days",
                                      "Reach player level"};
static_assert(std::size(Deeds) == CountOf<LifetimeCounter>);

template <class Reward>
std::string TaskThatGives(std::vector<Reward> Achievement::*rewards, Reward reward) {
    const auto gives = [&](const Goal& goal) { return std::ranges::count(goal.*rewards, reward) > 0; };
    const auto goal = std::ranges::find_if(Goals(), gives);
    if (goal == Goals().end()) return "Quests bring it";
    return Text(Deeds[size_t(goal->counter)], ": ", ReadCounter(Saved(), goal->counter), "/", goal->targetValue);
}
}  // namespace

const std::vector<Goal>& Goals() {
    static const auto goals = ReadRows<Goal>("achievements.csv");
    return goals;
}

std::string TaskFor(ProjectileType weapon) {
    return TaskThatGives(&Achievement::unlockGuns, weapon);
}
std::string TaskFor(FeatureUnlockableType feature) {
    return TaskThatGives(&Achievement::unlockFeatures, feature);
}
