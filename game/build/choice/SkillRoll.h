#pragma once
#include <array>
#include <optional>
#include <vector>

#include "engine/core/Random.h"
#include "game/build/SkillList.h"

/// The three cards of a choice, and how chance dealt them.
struct SkillCards {
    std::array<SkillList, 3> skills{SkillList::JackPot, SkillList::JackPot, SkillList::JackPot};
    int boosted = -1;  // the card that can bring two levels at once

    int poolSize = 0;                   // skills that could have come
    float luckDraw = 0, boostDraw = 0;  // 1 to 100; the hero's chance has to reach so far
};

/// All that decides which skills a level-up offers.
struct SkillRoll {
    struct Candidate {
        SkillList skill = SkillList::JackPot;
        int level = 0;                    // that the hero has
        bool completesEvolution = false;  // of a weapon in his hands
    };

    std::vector<Candidate> candidates;  // whatever he can still learn, in the order of the list
    int phase = 1;                      // of the wave: in the first two no skill grows far
    float luck = 0;                     // percent
    bool isReroll = false;              // then one of his best skills is sure to come

    /// Missing if there is nothing left to learn.
    std::optional<SkillCards> Draw(Random& chance) const;
    static constexpr float BaseBoost = 10;  // percent, besides luck

private:
    std::vector<Candidate> Pool() const;
};

/// The rerolls of one run: some are free, two cost an advert each, and gems buy any number.
struct SkillRerolls {
    static constexpr int MostAdverts = 2;

    int freeRerollCount = 0, adsRerollCount = 0, diamondRerollCount = 0;

    /// The first one is free for everybody.
    int FreeLeft(float bonus) const { return std::max(1 + int(bonus) - freeRerollCount, 0); }
    int AdvertsLeft() const { return MostAdverts - adsRerollCount; }
    static int GetDiamondRerollCost(int rollCount);
};
