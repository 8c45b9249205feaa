#include "game/build/choice/SkillRoll.h"

#include <algorithm>

namespace {
using Candidate = SkillRoll::Candidate;
constexpr size_t Cards = std::tuple_size_v<decltype(SkillCards::skills)>;

/// The cards so far, and what may still come.
struct Deal {
    std::vector<Candidate> rest, chosen;

    bool IsOpen() const { return chosen.size() < Cards && !rest.empty(); }
    void Take(std::vector<Candidate>::iterator candidate) {
        chosen.push_back(*candidate);
        rest.erase(candidate);
    }
    /// The first of those of which the hero has most.
    auto Best() { return std::ranges::max_element(rest, {}, &Candidate::level); }

    void TakeAnyOfTheBest(Random& chance) {
        const int most = Best()->level;
        if (most < 1) return;
        int skipped = chance.Index(int(std::ranges::count(rest, most, &Candidate::level)));
        Take(std::ranges::find_if(rest, [&](const Candidate& one) { return one.level == most && skipped-- == 0; }));
    }
    void TakeOwned() {
        while (IsOpen() && Best()->level >= 1) Take(Best());
    }
};

int BoostedOf(const std::vector<Candidate>& chosen) {
    constexpr int TooHigh = 3;
    const auto lowest = std::ranges::min_element(chosen, {}, &Candidate::level);
    return lowest->level < TooHigh ? int(lowest - chosen.begin()) : -1;
}
}  // namespace

std::vector<Candidate> SkillRoll::Pool() const {
    constexpr size_t TooFew = 2;
    constexpr int Young = 2, Grown = 4, Full = 5;  // levels that a skill can reach
    const auto below = [&](int cap) {
        std::vector<Candidate> pool = candidates;
        std::erase_if(pool, [cap](const Candidate& one) { return one.level >= cap; });
        return pool;
    };
    std::vector<Candidate> pool = below(phase == 1 ? Young : phase == 2 ? Grown : Full);
    if (phase == 1 && pool.size() <= TooFew) pool = below(Grown);
    if (phase < 3 && pool.size() <= TooFew) pool = below(Full);
    return pool;
}

std::optional<SkillCards> SkillRoll::Draw(Random& chance) const {
    Deal deal{Pool()};
    if (deal.rest.empty()) return {};
    SkillCards cards{.poolSize = int(deal.rest.size())};
    if (isReroll) deal.TakeAnyOfTheBest(chance);
    cards.luckDraw = chance.Range(1, 100);
    if (cards.luckDraw <= luck) deal.TakeOwned();
    while (deal.IsOpen()) deal.Take(deal.rest.begin() + chance.Index(int(deal.rest.size())));
    std::ranges::stable_partition(deal.chosen, &Candidate::completesEvolution);
    std::ranges::transform(deal.chosen, cards.skills.begin(), &Candidate::skill);
    cards.boostDraw = chance.Range(1, 100);
    if (cards.boostDraw <= luck + BaseBoost) cards.boosted = BoostedOf(deal.chosen);
    return cards;
}

int SkillRerolls::GetDiamondRerollCost(int rollCount) {
    constexpr std::array Prices{5, 7, 11, 13, 17, 19, 23};
    return Prices[std::min(size_t(rollCount), Prices.size() - 1)];
}
