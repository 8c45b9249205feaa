#pragma once
#include <array>
#include <string>
#include <vector>

#include "engine/core/Record.h"
#include "game/core/Enums.h"
#include "game/core/Singleton.h"

class EvilTradeOffPanel;

/// What can be had for health: a row of data/trades.csv.
struct Gain {
    StatType statType{};
    std::string name, model;
    std::array<float, 3> values{};  // for a loss of 10, 20 and 30; 0: it isn't offered for that

    RECORD(statType, name, model, values)

    /// As players read it: what is less than 1 is a share.
    std::string Written(float value) const;
};

/// After a special event's loot box, the hero may give health away for good and get another strength for it; or he
/// watches an advert, and gives nothing.
class EvilTradeOffHandler : public Singleton<EvilTradeOffHandler> {
public:
    void OnCreate() override;

private:
    std::vector<Gain> gains;
    Ref<EvilTradeOffPanel> evilTradeOff_Panel;
    bool isWaitingForReward = false;  // a choice has been made: no other counts
    float finalMaxHPLosing = 0, finalStatValueChosen = 0;
    Gain finalStatChosen;

    void DrawTrade();
    void CalculateAndShowEvilTradeOff();
    /// Whether this is the first choice.
    bool Choose();
    void Accept();
    void WatchAdvert();
    void Decline();
    void Grant(bool losesHealth);
    Routine TellTrade(bool losesHealth);
    void CloseEvilTradeOffPanel();
    void ResetRun();
};
