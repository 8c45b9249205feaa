#pragma once
#include <array>

#include "engine/interface/Widgets.h"
#include "game/build/choice/LevelUpView.h"

/// The choice after a level-up: the hero triumphs above, and below lie three skills to take one of.
class LevelUpPanel : public Component {
public:
    Callback<void(int card)> onPick, onInfo;
    Callback<void()> onDouble, onFreeReroll, onAdvertReroll, onDiamondReroll;

    /// Comes at once, still without cards.
    static LevelUpPanel& Create(const LevelUpView& view);

    void Deal(LevelUpView newView);
    /// Says how many seconds that takes.
    float TakeCardsAway();
    /// This card is taken, once or twice; calls when that has been seen.
    void PlayPick(int card, bool isDoubled, Callback<void()> then);
    void Close();
    /// Cards lie there, and none is taken.
    bool IsUsable() const { return isUsable; }

    void OnDestroy() override;

private:
    LevelUpView view;
    Ref<Fold> menu;
    Ref<Label> gems;
    Ref<Object> waiting, cards, rerolls;
    std::array<Ref<Object>, 3> places;  // of the cards
    Ref<Object> above;                  // a smaller panel over this one
    bool isUsable = false;

    void AddHeader();
    void AddTriumph();
    void ShowWaiting();
    void AddCard(int place);
    void MarkBoosted(Object& card);
    void AddRerolls();
    void Press(int card);

    void OpenBoost();
    void OpenStatistics();
    void CloseAbove();
};
