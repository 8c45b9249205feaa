#include "game/shop/Belongings.h"

#include <algorithm>

#include "engine/tween/Tween.h"
#include "game/ui/parts/AutoScrollToEnd.h"
#include "game/ui/parts/Entrances.h"
#include "game/ui/parts/HeroView.h"

using namespace Widgets;

namespace {
constexpr Vec3 Corners[Hands::Places] = {Left + Up, Right + Up, Left + Down, Right + Down};
constexpr float SlotSize = 206;
constexpr float Apart = 0.03f;  // seconds from one slot to the next

Place PlaceOf(int place) {
    return {.hangs = Corners[place], .at = Vec2(Corners[place]) * -12.0f, .size = Vec2(SlotSize)};
}

/// Something has changed where something was before.
void Land(Object& element) {
    PopIn(element, 0, 0.25f, 2);
}

/// It has been sold: a last leap, and it is gone.
void PopOut(Object& element) {
    element.Get<Button>()->Destroy();
    Tween::KillAll(element);
    Tween::Sequence()
        .Append(Tween::Scale(element.transform, 1.2f, 0.1f))
        .Append(Tween::Scale(element.transform, 0, 0.18f).SetEase(Ease::InBack).OnComplete([&element] {
            element.Destroy();
        }))
        .SetUnscaled();
}

/// Of two that belong together, each glows and swells.
void Praise(Object& slot) {
    constexpr int Times = 10;
    Shine(slot, Gold, {.size = Vec2(150)}).object.SetSiblingIndex(0);
    Transform& picture = slot.Children()[1]->transform;
    Tween::Scale(picture, 1.2f, 0.2f).SetLoops(Times, TweenLoop::BackAndForth).SetUnscaled();
}

/// More than he can carry: they push out of their place.
void Wriggle(Object& slot) {
    Tween::Sequence()
        .Append(Tween::ShakePosition(slot.transform, {8, 4, 0}, 0.5f))
        .Wait(4)
        .SetLoops(Tween::Endless)
        .SetUnscaled();
}
}  // namespace

Belongings& Belongings::Create(Object& page) {
    constexpr float BagHeight = 148;
    Object& things = Stack(page, "Things", {.within = Vec4(24, 24, 24, 20)}, 24);
    Row& column = *things.Get<Row>();
    column.stretches = true;
    auto& belongings = things.Add<Belongings>();
    Object& hands = Box(things, "Hands", Vec2(0)).object;
    column.taker = hands.Get<Area>();
    Shine(hands, Color(Vec3(AccentDark), 0.7f), {.size = Vec2(1500)}, 11);
    belongings.hands = hands;
    belongings.AddPlaces();
    ScrollList& bag = List(things, {0, BagHeight}, true);
    bag.Get<Plate>()->SetEnabled(false);
    Row& row = *bag.content->Get<Row>();
    row.gap = 10;
    row.padding = Vec4(14, 0, 14, 0);
    belongings.bag = bag;
    return belongings;
}

void Belongings::AddPlaces() {
    constexpr float Glow = 600;
    places = Box(*hands, "Places", {.within = Vec4(0)}).object;
    for (int i = 0; i < Hands::Places; i++) {
        Place place = PlaceOf(i);
        Widgets::Panel(*places, "Free", place).style = WellPlate();
        place.at += Vec2(Corners[i]) * ((Glow - SlotSize) / 2);
        place.size = Vec2(Glow);
        glows[size_t(i)] = Shine(*places, Color(1), place);
    }
}

void Belongings::Show(const ShopView& view) {
    const bool hasNewHands = view.weapons != weapons;
    for (int place = 0; place < Hands::Places; place++) {
        if (!isOpen || view.weapons[size_t(place)] != weapons[size_t(place)]) {
            ShowWeapon(place, view.weapons[size_t(place)]);
        }
    }
    if (!isOpen || hasNewHands) ShowHero();
    if (!isOpen || view.canMerge != bool(merging)) ShowMerging(view.canMerge);
    if (!isOpen || view.items != items) ShowBag(view.items);
    isOpen = true;
    Fit();
}

/// Between narrow edges the hero is smaller, and his weapons leave no room for a button beside them.
void Belongings::Fit() {
    constexpr float Most = 560, Narrow = 700;
    const float width = hands->Get<Area>()->Extent().x;
    const bool isNarrow = width < Narrow;
    hero->Get<Area>()->Put({.at = {0, isNarrow ? 50 : 0}, .size = Vec2(std::min(width, Most))});
    if (merging) merging->Get<Area>()->Put({.hangs = Down, .at = {0, isNarrow ? 250 : 6}, .size = {300, 124}});
}

// --- In his hands ---

void Belongings::ShowHero() {
    if (hero) hero->Destroy();
    // He faces us: his left hand is to the right.
    hero = ::ShowHero(*hands, {.size = Vec2(560)}, weapons[1].face.model, weapons[0].face.model, 1.2f).object;
    hero->SetSiblingIndex(places->SiblingIndex() + 1);
}

void Belongings::ShowWeapon(int place, const ShopView::Weapon& weapon) {
    const Color& glow = Tiers::Of(weapon.held.tier + 1).deep;
    glows[size_t(place)]->color = weapon.isMerging ? glow : Color(0);
    const HeldWeapon before = std::exchange(weapons[size_t(place)], weapon).held;
    Ref<Object>& slot = slots[size_t(place)];
    const bool isSold = weapon.face.model.empty() && before.type != ProjectileType::None;
    if (slot) isSold ? PopOut(*slot) : slot->Destroy();
    if (weapon.face.model.empty()) {
        slot = nullptr;
        return;
    }
    Button& button = Tiers::Slot(*hands, weapon.face.model, weapon.face.tier, PlaceOf(place));
    slot = button.object;
    slot->name = Text("Weapon ", place);
    button.onClick = [this, place] { onWeapon(place); };
    if (weapon.isMerging) Sticker(*slot, "×2", Tiers::Of(weapon.held.tier + 1));
    if (!isOpen) {
        PopIn(*slot, Apart * float(place));
    } else if (before != weapon.held) {
        Land(*slot);
    }
}

void Belongings::ShowMerging(bool canMerge) {
    if (merging) merging->Destroy();
    merging = nullptr;
    if (!canMerge) return;
    Button& button = Press(*hands, "Merge", Tiers::Of(2), {300, 124});
    button.onClick = [this] { onMerge(); };
    merging = button.object;
    PopIn(*merging, 0.3f);
}

// --- In his bag ---

void Belongings::ShowBag(const std::vector<ShopView::Item>& held) {
    constexpr size_t Many = 20;
    const auto before = std::exchange(items, held);
    Object& content = bag->content->object;
    for (Object* slot : content.Children()) slot->Destroy();
    for (size_t i = 0; i < items.size(); i++) {
        const auto known = std::ranges::find(before, items[i].kind, &ShopView::Item::kind);
        AddItem(int(i), isOpen && (known == before.end() || known->quantity < items[i].quantity));
    }
    bag->object.SetActive(!items.empty());
    if (items.size() <= Many) return;
    auto& carousel = bag->object.GetOrAdd<AutoScrollToEnd>();
    carousel.scrollSpeed = 0.1f;
    carousel.startAtEnd = true;  // where the newest are
}

void Belongings::AddItem(int index, bool isMore) {
    const ShopView::Item& item = items[size_t(index)];
    Button& slot =
        Tiers::Slot(bag->content->object, item.face.model, item.face.tier, {.size = Vec2(120)}, item.quantity);
    slot.object.name = item.kind.Name();
    slot.onClick = [this, index] { onItem(index); };
    if (!isOpen) PopIn(slot.object, Apart * float(index + Hands::Places));
    if (isMore) Land(slot.object);
    if (item.isPaired) Praise(slot.object);
    if (item.limit > 0 && item.quantity > item.limit) Wriggle(slot.object);
}
