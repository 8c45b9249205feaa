#include "game/devtools/training/TrainingRoomDropSlot.h"

#include "engine/core/Log.h"
#include "game/core/EventManager.h"
#include "game/core/Toast.h"
#include "game/devtools/training/TrainingItemShop.h"
#include "game/devtools/training/TrainingRoomDragItem.h"
#include "game/player/PlayerIKShootingHandler.h"
#include "game/save/SaveGameClass.h"
#include "game/shop/ItemDatabase.h"
#include "game/ui/parts/Tiers.h"
#include "game/weapons/GameManager.h"
#include "game/weapons/Hands.h"

using namespace Widgets;

namespace {
constexpr float Size = 210;

int PlaceOf(const TrainingRoomDropSlot& slot) {
    const bool isLeft = slot.slotType == SlotType::LeftHand;
    return Hands::PlaceOf(isLeft ? WeaponSlotSide::LeftSide : WeaponSlotSide::RightSide, slot.slotIndex);
}
}  // namespace

TrainingRoomDropSlot& TrainingRoomDropSlot::Create(Object& parent, SlotType type, int index) {
    Button& place = Press(parent, "", Quiet, Vec2(Size));
    place.object.name = Text(NameOf(type), index);
    place.Get<Plate>()->style = WellPlate();
    auto& slot = place.object.Add<TrainingRoomDropSlot>();
    slot.slotType = type;
    slot.slotIndex = index;
    place.onClick = [&slot] {
        if (slot.onPress) slot.onPress();
    };
    slot.Show();
    return slot;
}

void TrainingRoomDropSlot::Show() {
    if (equippedIcon) equippedIcon->Destroy();
    equippedIcon = Box(object, "Inside", {.within = Vec4(0)}).object;
    if (slotType == SlotType::InventoryItem) {
        Picture(*equippedIcon, "chest", {.size = Vec2(Size - 40)});
        return;
    }
    const HeldWeapon held = Hands(Saved())[PlaceOf(*this)];
    if (held.type == ProjectileType::None) {
        Write(*equippedIcon, "+", 100, Quiet.light);
        return;
    }
    Tiers::Board(*equippedIcon, "Weapon", held.tier, {.size = Vec2(Size - 24)});
    Picture(*equippedIcon, held.Model(), {.size = Vec2(Size - 10)});
    removeBtn = Press(*equippedIcon, "×", Alarm, {.hangs = Up + Right, .at = {14, 14}, .size = Vec2(88)});
    removeBtn->onClick = [this] { RemoveItem(); };
}

void TrainingRoomDropSlot::OnDrop(Object& dragged) {
    auto* item = dragged.Get<TrainingRoomDragItem>();
    if (item && ApplyItemToPlayer(item->offer)) item->Accept();
}

bool TrainingRoomDropSlot::ApplyItemToPlayer(const ShopOffer& offer) {
    const bool isForHands = slotType != SlotType::InventoryItem;
    if (offer.IsWeapon != isForHands) {
        Toast::Refuse(isForHands ? "Hands hold weapons" : "Weapons go into hands");
        return false;
    }
    if (!isForHands) {
        TrainingItemShop::OnBuyItem(offer);
        return true;
    }
    const ProjectileType weapon = WeaponOf(*offer.Chosen);
    Hands(Saved()).Put(PlaceOf(*this), {weapon, offer.SelectedTier});
    HandsChanged();
    Log::Info("[TrainingRoom] Đã trang bị ", NameOf(weapon), " vào ", NameOf(slotType), " ", slotIndex);
    return true;
}

void TrainingRoomDropSlot::RemoveItem() {
    GameManager::Instance()->RemoveGun(slotType == SlotType::LeftHand, slotIndex);
    HandsChanged();
    Log::Info("[TrainingRoom] Đã gỡ vũ khí khỏi ", NameOf(slotType), " ", slotIndex);
}

/// At once, in the middle of a fight.
void TrainingRoomDropSlot::HandsChanged() {
    GameManager::Instance()->SetUpActiveGuns();
    EventManager::TriggerEvent(EventName::OnWeaponAndStatsUpgraded);
    if (auto* aim = PlayerIKShootingHandler::Instance()) aim->ReactivateIKAndWeaponsAfterClimbing();
    Show();
}
