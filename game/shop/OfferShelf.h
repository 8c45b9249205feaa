#pragma once
#include <vector>

#include "engine/interface/Widgets.h"
#include "game/shop/ShopView.h"

/// The cards of the loadout shop, side by side. They turn over when others are rolled, and leap away when bought.
class OfferShelf : public Component {
public:
    static constexpr float Room = 90;  // above and below the cards, for what sticks out of them

    static OfferShelf& Create(Object& page, float above);
    /// On the card of a weapon or run item, if there is more to know.
    static void AddInfo(Object& card, const HeldWeapon& weapon, const ItemKind& item);

    void Show(const ShopView& view);
    void OnUpdate() override;

private:
    /// Where a card lies. The place stays; what turns in it comes and goes.
    struct Spot {
        Ref<Object> place, turner, front;
        Ref<Object> card;       // in front, unless it is gone
        ShopView::Offer offer;  // as it is shown
        bool isTurning = false;
    };

    Ref<ScrollList> list;
    std::vector<Spot> spots;
    int roll = -1, lockPrice = 0;
    bool isRerolling = false;

    void AddSpots(size_t count);
    void Deal(const ShopView& view);
    void Update(Spot& spot, const ShopView::Offer& offer);

    void Fill(Spot& spot, const ShopView::Offer& offer);
    void AddCard(Spot& spot);
    static void AddMarks(Object& card, const ShopView::Offer& offer);
    void AddDeal(Object& card, const ShopView::Offer& offer) const;

    void ComeIn(Spot& spot, float delay);
    void TurnAway(Spot& spot);
    void TurnBack(Spot& spot, float delay);
    void LeapAway(Spot& spot);
};
