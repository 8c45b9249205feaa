#include "game/shop/ShopPanel.h"

#include "engine/interface/Interface.h"
#include "engine/tween/Tween.h"
#include "game/core/ModelNames.h"
#include "game/shop/ShopController.h"
#include "game/ui/Alone.h"
#include "game/ui/DataInfoController.h"
#include "game/ui/Price.h"
#include "game/ui/SoundController.h"
#include "game/ui/StillFight.h"
#include "game/ui/Tiers.h"
#include "game/weapons/GameDataContainer.h"

using namespace Widgets;

namespace {
constexpr int AboveTheFight = 10;

ShopController& Shop() {
    return *ShopController::Instance();
}

int TierOf(const HeldWeapon& weapon) {
    return weapon.isEvolved ? Tiers::Evolved : weapon.tier;
}

Price PriceOf(const ShopView::Offer& offer) {
    if (offer.deal.with == BuyWith::Advert) return {Payment::Film};
    return {offer.price.isInDiamonds ? Payment::Gems : Payment::Materials, offer.price.amount};
}

/// The old page works until the frame ends, but is neither seen nor pressed.
Object& Renew(Ref<Object>& page, Object& parent) {
    if (page) {
        page->SetActive(false);
        page->Destroy();
    }
    page = Box(parent, "Page", {.within = Vec4(0)}).object;
    return *page;
}
}  // namespace

ShopPanel& ShopPanel::Create() {
    Fold& menu = Menu("Shop", AboveTheFight);
    menu.takes = {1090, 976};
    menu.header = 122;
    Object& canvas = menu.GetCanvas().object;
    Cover(canvas, {}, 0.5f);
    canvas.Add<Alone>();
    canvas.Add<StillFight>();
    canvas.Add<Group>();
    auto& panel = canvas.Add<ShopPanel>();
    panel.menu = menu;
    return panel;
}

void ShopPanel::Open(ShopView newView) {
    object.SetActive(true);
    Show(std::move(newView));
}

void ShopPanel::Show(ShopView newView) {
    view = std::move(newView);
    const Object* focused = Interface::Focused();
    const std::string pressed = focused && focused->IsChildOf(object) ? focused->name : "Next";
    const Vec2 scrolled = cards ? cards->Position() : Vec2(0, 1);
    AddPurse();
    Object& things = Stack(Renew(pages[1], *menu->first), "Things", {.within = Vec4(24, 24, 24, 20)}, 24);
    things.Get<Row>()->stretches = true;
    AddHands(things);
    AddBag(things);
    Object& second = Renew(pages[2], *menu->second);
    AddOffers(second);
    AddFooter(second);
    Interface::Arrange();
    cards->SetPosition(scrolled);
    if (question) question->Destroy();
    question = nullptr;
    if (view.needsRoom) return AskForRoom();
    for (const auto& page : pages) {
        if (Object* button = page->FindChild(pressed)) return Interface::SetFocus(button);
    }
}

void ShopPanel::AddPurse() {
    Object& purse = LineUp(Renew(pages[0], *menu->top), "Purse", {.hangs = Up, .at = {0, -20}, .size = {1040, 92}}, 28);
    Counter(purse, "orb", Text(view.materials), {.size = {230, 92}});
    Counter(purse, "gem", Text(view.diamonds), {.size = {230, 92}});
    Counter(purse, "", Text("<sign=film> ", view.advertsLeft, " Left"), {.size = {290, 92}});
}

// --- What the hero holds ---

void ShopPanel::AddHands(Object& page) {
    constexpr float Size = 206;
    constexpr Vec3 Corners[Hands::Places] = {Left + Up, Right + Up, Left + Down, Right + Down};
    Object& hands = Box(page, "Hands", Vec2(0)).object;
    page.Get<Row>()->taker = hands.Get<Area>();
    Live(hands, "hero", {.size = Vec2(560)});
    for (int i = 0; i < Hands::Places; i++) {
        const ShopView::Weapon& weapon = view.weapons[size_t(i)];
        const Place place{.hangs = Corners[i], .at = Vec2(Corners[i]) * -12.0f, .size = Vec2(Size)};
        if (weapon.model.empty()) {
            Widgets::Panel(hands, "Free", place).style = WellPlate();
            continue;
        }
        Button& slot = Tiers::Slot(hands, weapon.model, TierOf(weapon.held), place);
        slot.object.name = Text("Weapon ", i);
        if (weapon.isMerging) Sticker(slot.object, "×2", Tiers::Of(weapon.held.tier + 1));
        slot.onClick = [this, i] {
            const ShopView::Weapon& held = view.weapons[size_t(i)];
            AskForSale({held.name, held.model, {}, TierOf(held.held), held.refund},
                       [i, weapon = held.held] { Shop().DoSellWeapon(i, weapon); });
        };
    }
    if (!view.canMerge) return;
    Button& merging = Press(hands, "Merge", Tiers::Of(2), {.hangs = Down, .at = {0, 6}, .size = {300, 124}});
    merging.object.name = "Merge";
    merging.onClick = [] { Shop().DoMergeAll(); };
}

void ShopPanel::AddBag(Object& page) {
    if (view.items.empty()) return;
    constexpr float Size = 120, Room = 14;
    ScrollList& bag = List(page, {0, Size + 2 * Room}, true);
    Row& row = *bag.content->Get<Row>();
    row.gap = 10;
    row.padding = Vec4(Room, 0, Room, 0);
    for (size_t i = 0; i < view.items.size(); i++) {
        const ShopView::Item& item = view.items[i];
        Button& slot =
            Tiers::Slot(bag.content->object, item.model, item.kind.tier, {.size = Vec2(Size)}, item.quantity);
        slot.object.name = item.kind.Name();
        slot.onClick = [this, i] {
            const ShopView::Item& held = view.items[i];
            AskForSale({held.name, held.model, held.description, held.kind.tier, held.refund},
                       [kind = held.kind] { Shop().DoSellItem(kind); });
        };
    }
}

// --- What is offered ---

void ShopPanel::AddOffers(Object& page) {
    constexpr float Reach = 90;  // above and below the cards, for what sticks out of them
    ScrollList& list = List(page, Vec2(0), true);
    list.Get<Area>()->Put(
        {.hangs = Down, .at = {0, 250 - Reach}, .size = {0, Card::Size.y + 2 * Reach}, .spans = true});
    list.Get<Plate>()->SetEnabled(false);
    Row& row = *list.content->Get<Row>();
    row.gap = 18;
    row.padding = Vec4(20, 0, 20, 0);
    cards = list;
    for (const ShopView::Offer& offer : view.offers) AddOffer(offer);
}

void ShopPanel::AddOffer(const ShopView::Offer& offer) {
    Object& shelf = cards->content->object;
    if (!offer.isThere || offer.isEmpty) {
        Box(shelf, "Gone", Card::Size);
        return;
    }
    Object& card = Card::Add(shelf, offer.face);
    const int slot = offer.slot;
    const bool isUsable = !view.isRerolling;
    if (offer.weapon.type != ProjectileType::None) {
        Card::AddInfo(card, offer.face.tier).onClick = [weapon = offer.weapon] {
            const auto& weapons = GameDataContainer::Instance()->weaponAttributeData_Dict;
            DataInfoController::Instance()->ShowWeaponInfoPanel(weapons.at(weapon.type), weapon.tier);
        };
    }
    if (offer.isMerging) {
        Sticker(card, "MERGE", Tiers::Of(offer.weapon.tier + 1));
    } else if (offer.isNew) {
        Sticker(card, "NEW");
    }
    if (offer.isEvolution || offer.isMax) {
        Button& deal =
            offer.isMax ? Card::AddDeal(card, "MAX", Quiet) : Card::AddDeal(card, Price{}.Written(), Price{}.Colors());
        deal.object.name = Text("Buy ", slot);
        deal.interactable = isUsable;
        deal.onClick = [slot] { Shop().Take(slot); };
        return;
    }
    if (offer.deal.with == BuyWith::Nothing) Card::Dim(card);
    const Card::Sale sale = Card::AddSale(card, PriceOf(offer), {Payment::Gems, view.lockPrice});
    sale.buy.object.name = Text("Buy ", slot);
    sale.buy.interactable = isUsable && offer.deal.with != BuyWith::Nothing;
    sale.buy.onClick = [slot] { Shop().Take(slot); };
    sale.lock.object.name = Text("Lock ", slot);
    sale.lock.interactable = isUsable && offer.canBeLocked;
    sale.lock.onClick = [slot] { Shop().Lock(slot); };
}

void ShopPanel::AddFooter(Object& page) {
    Object& footer = LineUp(page, "Footer", {.hangs = Down, .at = {0, 24}, .size = {1040, 136}});
    const Price price{view.rerollPrice > 0 ? Payment::Gems : Payment::Nothing, view.rerollPrice};
    Button& reroll = Press(footer, Text("Reroll ", price.Written()), Quiet, {430, 136});
    reroll.object.name = "Reroll";
    reroll.interactable = !view.isRerolling;
    reroll.onClick = [] { Shop().OnClickReroll(); };
    Button& next = Press(footer, "NEXT WAVE", Main, {580, 136});
    next.object.name = "Next";
    next.interactable = !view.isRerolling;
    next.onClick = [] { Shop().FadeOutAndCloseShopPanel(); };
}

// --- What lies above ---

Object& ShopPanel::OpenQuestion(const std::string& words, Callback<void()> onBack) {
    if (question) question->Destroy();
    Canvas& canvas = Canvas::Create("Question", AboveTheFight + 1);
    canvas.turns = canvas.takesKeys = true;
    canvas.Fit();
    canvas.onBack = std::move(onBack);
    question = canvas.object;
    Cover(canvas.object, {}, 0.6f);
    Object& panel = Widgets::Panel(Safe(canvas.object), "Panel", {960, 860}).object;
    Write(panel, words, 76, {.hangs = Up, .at = {0, -40}, .size = {880, 110}}, Gold);
    canvas.object.SetActive(true);
    return panel;
}

void ShopPanel::AskForSale(const Sale& sale, Callback<void()> sell) {
    SoundController::PlaySoundEffect(GeneralSFXType::UI_GunSelect);
    const auto stay = [this] {
        SoundController::PlaySoundEffect(GeneralSFXType::UI_TapBack);
        question->Destroy();
        question = nullptr;
    };
    Object& panel = OpenQuestion(sale.name, stay);
    Object& board = Tiers::Board(panel, "Thing", sale.tier, {.at = {0, 90}, .size = Vec2(330)}).object;
    Picture(board, sale.model, {.size = Vec2(340)});
    Write(panel, sale.description, 48, {.hangs = Down, .at = {0, 210}, .size = {860, 110}});
    const Price refund{Payment::Materials, sale.refund};
    Button& yes = Press(panel, Text("Sell ", refund.Written()), Quiet,
                        {.hangs = Down + Left, .at = {50, 46}, .size = {420, 140}});
    yes.onClick = std::move(sell);
    Button& no = Press(panel, "Keep", Main, {.hangs = Down + Right, .at = {-50, 46}, .size = {420, 140}});
    no.onClick = stay;
    Interface::SetFocus(&no.object);
}

/// One of the weapons has to go, or two have to merge, before another one can come.
void ShopPanel::AskForRoom() {
    constexpr float Size = 206;
    const auto decline = [] { Shop().Decline(); };
    Object& panel = OpenQuestion("Your hands are full", decline);
    Object& line = LineUp(panel, "Weapons", {.at = {0, 120}, .size = {920, 320}}, 18);
    for (int i = 0; i < Hands::Places; i++) {
        const ShopView::Weapon& weapon = view.weapons[size_t(i)];
        Object& place = Box(line, weapon.name, {Size, 320}).object;
        Tiers::Slot(place, weapon.model, TierOf(weapon.held), {.hangs = Up, .size = Vec2(Size)}).SetEnabled(false);
        const Price refund{Payment::Materials, weapon.refund};
        Button& sell = PressToPay(place, "", refund, {.hangs = Down, .size = {Size, 100}});
        sell.onClick = [i, held = weapon.held] { Shop().DoSellWeapon(i, held); };
    }
    if (view.canMerge) {
        Button& merging = Press(panel, "Merge", Tiers::Of(2), {.hangs = Down, .at = {0, 200}, .size = {420, 130}});
        merging.onClick = [] { Shop().DoMergeAll(); };
    }
    Button& no = Press(panel, "No, thanks", Main, {.hangs = Down, .at = {0, 40}, .size = {420, 130}});
    no.onClick = decline;
    Interface::SetFocus(&no.object);
}

void ShopPanel::PlayMerge(const HeldWeapon& weapon) {
    if (merge) merge->Destroy();
    const bool evolves = weapon.tier == Hands::HighestTier;
    const std::string& before = ModelNames::One("weapon", weapon.type);
    const std::string& after = ModelNames::One(evolves ? "evolved weapon" : "weapon", weapon.type);
    Fold& above = Menu("Merge", AboveTheFight + 2);
    Canvas& canvas = above.GetCanvas();
    merge = canvas.object;
    Cover(canvas.object, {}, 0.8f);
    Shine(*above.first, Tiers::Of(weapon.tier + 1).deep, {.size = Vec2(2600)}, 11);
    Object& result = Tiers::Board(*above.first, "Result", weapon.tier + 1, {.size = Vec2(580)}).object;
    Live(result, after, {.at = {0, 10}, .size = Vec2(640)});
    for (const float side : {-1.0f, 1.0f}) {
        Tiers::Board(*above.second, "Source", weapon.tier, {.at = {side * 250, 100}, .size = Vec2(320)});
        Picture(*above.second, before, {.at = {side * 250, 100}, .size = Vec2(330)});
    }
    Button& close = Press(*above.second, "OK", Main, {.hangs = Down, .at = {0, 24}, .size = {600, 140}});
    const auto leave = [this] {
        SoundController::PlaySoundEffect(GeneralSFXType::UI_TapBack);
        merge->Destroy();
        merge = nullptr;
    };
    close.onClick = leave;
    canvas.onBack = leave;
    canvas.object.SetActive(true);
    result.transform.SetLocalScale(0);
    Tween::Scale(result.transform, 1, 0.3f).SetEase(Ease::OutBack).SetUnscaled();
    Interface::SetFocus(&close.object);
}

void ShopPanel::CloseAbove() {
    for (Ref<Object>* above : {&question, &merge}) {
        if (*above) (*above)->Destroy();
        *above = nullptr;
    }
}

void ShopPanel::Leave() {
    constexpr float Seconds = 0.3f;
    CloseAbove();
    Get<Alone>()->SetEnabled(false);
    Get<Canvas>()->takesKeys = false;
    Group& group = *Get<Group>();
    group.usable = group.blocksTouches = false;
    Tween::To(group, group.alpha, 0, Seconds).SetUnscaled().OnComplete([&canvas = object] { canvas.Destroy(); });
}
