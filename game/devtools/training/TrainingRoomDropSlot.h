#pragma once
#include "engine/core/NamedEnum.h"
#include "engine/interface/Widgets.h"

struct ShopOffer;

NAMED_ENUM(SlotType, LeftHand, RightHand, InventoryItem)

/// A place in the hero's hands, or his bag: takes what is dropped on it, and shows what lies there.
class TrainingRoomDropSlot : public Component, public DropTaker {
public:
    SlotType slotType = SlotType::LeftHand;
    int slotIndex = 0;  // of the hand
    Ref<Button> removeBtn;
    Callback<void()> onPress;  // keys and gamepad put there what was chosen before

    static TrainingRoomDropSlot& Create(Object& parent, SlotType type, int index);

    /// False for a thing that belongs elsewhere.
    bool ApplyItemToPlayer(const ShopOffer& offer);
    void RemoveItem();
    /// What lies there now.
    void Show();

    void OnDrop(Object& dragged) override;

private:
    Ref<Object> equippedIcon;

    void HandsChanged();
};
