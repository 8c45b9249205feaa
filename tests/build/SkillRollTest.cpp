#include <gtest/gtest.h>

#include <algorithm>

#include "game/build/SkillList.h"
#include "game/build/choice/LevelUpView.h"

namespace {
using enum SkillList;
constexpr float Lucky = 100, Unlucky = -100;

SkillCards Drawn(const SkillRoll& roll, uint64_t seed = 1) {
    Random chance(seed);
    return roll.Draw(chance).value_or(SkillCards());
}
}  // namespace

TEST(SkillRoll, OffersWhatItsRulesSay) {
    const struct {
        const char* story;
        SkillRoll roll;
        SkillCards cards;
    } cases[] = {
        {"luck brings what he has most of",
         {{{Boost, 1}, {Dice, 3}, {Vitality, 2}, {Longshot, 0}}, 3, Lucky},
         {{Dice, Vitality, Boost}, 2}},
        {"the rest is a jackpot", {{{Boost, 0}}, 3, Unlucky}, {{Boost, JackPot, JackPot}}},
        {"in the first phase two levels are enough",
         {{{Boost, 2}, {Dice, 1}, {Vitality, 1}, {Longshot, 1}}, 1, Lucky},
         {{Dice, Vitality, Longshot}, 0}},
        {"unless little else is left",
         {{{Boost, 3}, {Dice, 1}, {Vitality, 0}}, 1, Lucky},
         {{Boost, Dice, Vitality}, 2}},
        {"or next to nothing", {{{Boost, 4}, {Dice, 2}}, 1, Lucky}, {{Boost, Dice, JackPot}, 1}},
        {"the second phase stops at four levels",
         {{{Boost, 4}, {Dice, 3}, {Vitality, 3}, {Longshot, 3}}, 2, Lucky},
         {{Dice, Vitality, Longshot}}},
        {"evolutions come first",
         {{{Boost, 3}, {Dice, 1, true}, {Vitality, 2}}, 3, Lucky},
         {{Dice, Boost, Vitality}, 0}},
    };
    for (const auto& [story, roll, cards] : cases) {
        const SkillCards drawn = Drawn(roll);
        EXPECT_EQ(drawn.skills, cards.skills) << story;
        EXPECT_EQ(drawn.boosted, cards.boosted) << story;
    }
    Random chance;
    EXPECT_FALSE((SkillRoll{.phase = 3, .luck = Lucky}.Draw(chance))) << "there is nothing left to learn";
}

TEST(SkillRoll, KeepsOneOfTheBestWhenRolledAnew) {
    const SkillRoll roll{
        {{Boost, 2}, {Dice, 2}, {Vitality, 1}, {Longshot}, {Fortune}, {Communion}, {SuperSize}}, 3, Unlucky, true};
    int boosts = 0, dices = 0;
    for (uint64_t seed = 1; seed <= 100; seed++) {
        const auto skills = Drawn(roll, seed).skills;
        const bool hasBoost = std::ranges::count(skills, Boost), hasDice = std::ranges::count(skills, Dice);
        EXPECT_TRUE(hasBoost || hasDice) << seed;
        boosts += hasBoost;
        dices += hasDice;
    }
    EXPECT_GT(boosts, 20);
    EXPECT_GT(dices, 20);
}

TEST(SkillTexts, BecomeNumbersToDecideBy) {
    const auto read = [](const char* text) {
        std::string read;
        for (const auto& change : SkillTexts::ChangesIn(text)) {
            read += (change.isWorse ? "worse " : "") + change.to + "|" + change.what + ";";
        }
        return read;
    };
    EXPECT_EQ(read("+12% damage"), "+12%|Damage;");
    EXPECT_EQ(read("+0.5 m range"), "+0.5 m|Range;");
    EXPECT_EQ(read("+10% health, damage and size, -5% speed"), "+10%|Health, damage and size;worse -5%|Speed;");
    EXPECT_EQ(read("+12% materials, enemies have +8% health"), "") << "half a sentence would mislead";
    EXPECT_EQ(read("One extra life"), "");
}
