#pragma once
#include <array>
#include <string>

#include "engine/interface/Widgets.h"
#include "game/shop/ShopView.h"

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

    void OnDestroy() override { CloseAbove(); }

private:
    ShopView view;  // as it is shown now
    Ref<Fold> menu;
    std::array<Ref<Object>, 3> pages;  // what is shown now of the menu's top, first and second page
    Ref<ScrollList> cards;
    Ref<Object> question, merge;  // above the rest

    void AddPurse();
    void AddHands(Object& page);
    void AddBag(Object& page);
    void AddOffers(Object& page);
    void AddOffer(const ShopView::Offer& offer);
    void AddFooter(Object& page);

    struct Sale {
        std::string name, model, description;
        int tier = 0, refund = 0;
    };
    void AskForSale(const Sale& sale, Callback<void()> sell);
    void AskForRoom();
    Object& OpenQuestion(const std::string& words, Callback<void()> onBack);
    void CloseAbove();
};
