#pragma once
#include "engine/interface/Widgets.h"
#include "game/shop/ShopOffer.h"

/// On a card of the free shop: it can be dragged up and onto a slot. What follows the finger is its picture, which
/// returns if no slot takes it.
class TrainingRoomDragItem : public Component, public DragTaker {
public:
    ShopOffer offer;
    std::string model;

    /// A slot has it: the picture needn't return.
    void Accept();

    bool TakesDrags(const Vec2& way) const override;
    void OnDragBegin(const PointerEvent& pointer) override;
    void OnDrag(const PointerEvent& pointer) override;
    void OnDragEnd(const PointerEvent&) override { ReturnToOriginalPosition(); }
    void OnDisable() override { Accept(); }

private:
    Ref<Object> itemIcon;

    void ReturnToOriginalPosition();
};
