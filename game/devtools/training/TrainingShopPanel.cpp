#include "game/devtools/training/TrainingShopPanel.h"

#include "engine/interface/Interface.h"
#include "game/devtools/ToolBar.h"
#include "game/devtools/training/TrainingItemShop.h"
#include "game/devtools/training/TrainingRoomDragItem.h"
#include "game/devtools/training/TrainingRoomDropSlot.h"
#include "game/devtools/training/TrainingWeaponShop.h"
#include "game/shop/ShopView.h"
#include "game/ui/SoundController.h"
#include "game/ui/parts/StillFight.h"

using namespace Widgets;

TrainingShopPanel& TrainingShopPanel::Create() {
    Fold& menu = MenuOverFight("Free Shop", 0.62f, ToolBar::AboveTheBar);
    Canvas& canvas = menu.GetCanvas();
    auto& panel = canvas.object.Add<TrainingShopPanel>();
    const auto close = [&panel] {
        if (panel.onClose) panel.onClose();
    };
    canvas.onBack = close;
    panel.AddSlots(*menu.first);
    Object& page = *menu.second;
    panel.page = page;
    panel.tabs = LineUp(page, "Tabs", {.hangs = Up, .size = {940, 100}}, 10);
    panel.shelf = List(page, Vec2(0), true);
    panel.shelf->Get<Area>()->Fill(0, 150, 0, 108);
    Row& row = *panel.shelf->content->Get<Row>();
    row.gap = 22;
    row.padding = Vec4(24, 0, 24, 0);
    Object& buttons = LineUp(page, "Buttons", {.hangs = Down, .at = {0, 4}, .size = {940, 132}});
    Button& back = Press(buttons, "", Quiet, Vec2(132));
    back.object.name = "Back";
    Draw(back.object, SignShape::Arrow, {.at = {0, 8}, .size = Vec2(72), .turn = 180});
    back.onClick = close;
    Button& take = Press(buttons, "Take", Main, {560, 132});
    take.onClick = [&panel] { panel.Take(); };
    panel.AddTabs();
    panel.FillShelf();
    canvas.object.SetActive(true);
    Interface::SetFocus(&take.object);
    return panel;
}

void TrainingShopPanel::AddSlots(Object& place) {
    Write(place, "Free shop", 84, {.hangs = Up, .at = {0, -20}}, Gold);
    const auto addLine = [&](const char* name, float up) -> Object& {
        Write(place, name, 48, {.at = {-300, up}, .size = {260, 60}});
        return LineUp(place, name, {.at = {110, up}, .size = {520, 220}}, 30);
    };
    const auto add = [this](Object& line, SlotType type, int index) {
        auto& slot = TrainingRoomDropSlot::Create(line, type, index);
        slot.onPress = [this, &slot] {
            if (chosen < int(goods.size())) slot.ApplyItemToPlayer(goods[size_t(chosen)]);
        };
        slots.emplace_back(slot);
    };
    Object &left = addLine("Left hand", 190), &right = addLine("Right hand", -50), &bag = addLine("Bag", -290);
    for (int i = 0; i < 2; i++) add(left, SlotType::LeftHand, i);
    for (int i = 0; i < 2; i++) add(right, SlotType::RightHand, i);
    add(bag, SlotType::InventoryItem, 0);
}

// --- The shelf ---

void TrainingShopPanel::AddTabs() {
    for (Object* tab : tabs->Children()) {
        tab->SetActive(false);
        tab->Destroy();
    }
    const auto add = [this](const std::string& name, float width, const Shades& colors, auto choose) {
        Press(*tabs, name, colors, {width, 100}).onClick = [this, choose] {
            SoundController::PlaySoundEffect(GeneralSFXType::UI_Select);
            choose();
            AddTabs();
            FillShelf();
        };
    };
    add("Weapons", 270, hasWeapons ? Golden : Quiet, [this] { hasWeapons = true; });
    add("Items", 180, hasWeapons ? Quiet : Golden, [this] { hasWeapons = false; });
    for (int i = 0; i < Tiers::Evolved; i++) {
        add(Text(i + 1), 106, i == tier ? Golden : Tiers::Of(i), [this, i] { tier = i; });
    }
}

void TrainingShopPanel::FillShelf() {
    for (Object* card : shelf->content->object.Children()) {
        card->SetActive(false);
        card->Destroy();
    }
    cards.clear();
    goods = hasWeapons ? TrainingWeaponShop::Goods(tier) : TrainingItemShop::Goods(tier);
    for (int i = 0; i < int(goods.size()); i++) AddCard(i);
    Choose(0);
}

void TrainingShopPanel::AddCard(int number) {
    const ShopOffer& offer = goods[size_t(number)];
    const CardFace face = ShopTexts::FaceOf(offer);
    Object& card = Card::Add(shelf->content->object, face);
    auto& drag = card.Add<TrainingRoomDragItem>();
    drag.offer = offer;
    drag.model = face.model;
    Button& button = card.Add<Button>();
    button.onClick = [this, number] {
        SoundController::PlaySoundEffect(GeneralSFXType::UI_GunSelect);
        Choose(number);
    };
    cards.emplace_back(button);
}

void TrainingShopPanel::Choose(int card) {
    constexpr float Thin = 6, Thick = 16;
    chosen = card;
    for (int i = 0; i < int(cards.size()); i++) {
        PlateStyle& plate = cards[size_t(i)]->Get<Plate>()->style;
        plate.edge = i == chosen ? Cream : Ink;
        plate.edgeWidth = i == chosen ? Thick : Thin;
    }
}

void TrainingShopPanel::Take() {
    if (chosen >= int(goods.size())) return;
    const ShopOffer& offer = goods[size_t(chosen)];
    hasWeapons ? TrainingWeaponShop::OnBuyClicked(offer) : TrainingItemShop::OnBuyItem(offer);
    ShowSlots();
}

void TrainingShopPanel::ShowSlots() {
    for (const auto& slot : slots) slot->Show();
}
