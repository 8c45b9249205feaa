#pragma once
#include <string>

#include "engine/interface/Widgets.h"
#include "game/shop/ShopView.h"

class Belongings;
class OfferShelf;

/// The screen of the loadout shop: what the hero holds above, the cards below, where the thumb is. It shows a view, and
/// tells the controller what is pressed.
class ShopPanel : public Component {
public:
    /// Switched off, and still empty.
    static ShopPanel& Create();

    void Open(ShopView view);
    /// Something has changed.
    void Show(ShopView newView);
    /// Two of these have become one of the next tier; at the highest one, the weapon has evolved.
    void PlayMerge(const HeldWeapon& weapon);
    /// Nothing on it can be pressed any more; it goes by itself.
    void Leave();

    void OnUpdate() override;
    void OnDestroy() override { CloseAbove(); }

private:
    ShopView view;  // as it is shown now
    Ref<Fold> menu;
    Ref<Belongings> belongings;
    Ref<OfferShelf> offers;
    Ref<Label> materials, diamonds, adverts, reroll;
    Ref<Object> question, merge;  // above the rest
    std::string focused = "Next";
    double lastFocus = -1;  // when anything had it

    void AddPurse();
    void AddFooter();
    void ShowNumbers();
    void FitCards();

    struct Sale {
        CardFace face;
        int refund = 0;
        HeldWeapon weapon;
        ItemKind item;
        bool isLastWeapon = false;  // without it he can't fight
    };
    void AskForSale(const Sale& sale, Callback<void()> sell);
    void AskForRoom();
    void OpenStatistics();
    Object& OpenAbove(const std::string& name, Callback<void()> onBack);
    void CloseQuestion();
    void GoBack();
    void CloseAbove();
};
