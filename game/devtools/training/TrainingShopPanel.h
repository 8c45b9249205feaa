#pragma once
#include <optional>
#include <vector>

#include "engine/interface/Widgets.h"
#include "game/shop/ShopOffer.h"

class TrainingRoomDropSlot;

/// The free shop of the training room: cards of one tier on a shelf, and above them the hero's hands and bag. A card is
/// dragged there; or it is chosen, and then a place, or whichever is free.
class TrainingShopPanel : public Component {
public:
    Callback<void()> onClose;

    /// Over the fight, and switched on.
    static TrainingShopPanel& Create();

private:
    Ref<Object> page, tabs;
    Ref<ScrollList> shelf;
    std::vector<Ref<TrainingRoomDropSlot>> slots;
    std::vector<Ref<Button>> cards;
    std::vector<ShopOffer> goods;
    int chosen = 0;
    int tier = 0;
    bool hasWeapons = true;  // on the shelf, or items

    void AddSlots(Object& place);
    void AddTabs();
    void FillShelf();
    void AddCard(int number);
    void Choose(int card);
    void Take();
    void ShowSlots();
};
