#pragma once
#include <vector>

#include "engine/interface/Widgets.h"

class UpgradeNodeUI;

/// The power-ups at home, tier below tier, and one gold line that has come as far as the player.
class PowerPanel : public Component {
public:
    static Object& Open();

    void OnCreate() override;
    void OnDestroy() override;

private:
    struct Tier {
        Ref<Plate> plate;
        Ref<Label> title, requirement;
    };
    std::vector<Tier> tiers;
    std::vector<Ref<UpgradeNodeUI>> nodes;
    Ref<ScrollList> powerUp_Scroller;

    void AddTier(size_t number);
    void RefreshAllNodes();
    /// The list rests on what can be bought next.
    void ShowNext(float seconds);
};
