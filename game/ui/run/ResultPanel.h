#pragma once
#include <vector>

#include "engine/interface/Widgets.h"
#include "game/ui/parts/CarriedWeapons.h"
#include "game/ui/parts/StatLines.h"

/// How a run went, and what it has brought.
struct RunResult {
    bool isWon = false;
    int chapter = 1, wave = 1, level = 0;
    float seconds = 0;
    int gold = 0, gems = 0, experience = 0;
    std::vector<CarriedWeapon> weapons;
    std::vector<StatLine> stats;
};

/// The last screen of a run: the hero as he feels now, and what he brings home.
class ResultPanel : public Component {
public:
    Ref<Button> x2Reward_Ads_Btn, continue_Btn;

    /// Complete, but switched off.
    static ResultPanel& Create(const RunResult& result);

    /// Grows in, and calls once it has.
    void Open(Callback<void()> then);
    /// The rewards are counted from nothing.
    void CountRewards();
    void SetUsable(bool usable);

private:
    struct Reward {
        Ref<Label> number;
        int amount;
    };

    Ref<Object> pages;
    std::vector<Reward> rewards;
    Callback<void()> onOpen;
    bool isWon = false;

    void AddReward(Object& page, const char* model, int amount, float x);
};
