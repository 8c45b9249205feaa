#include "game/ui/run/ReviveOffer.h"

#include "engine/interface/Interface.h"
#include "engine/sound/Sound.h"
#include "engine/tween/Tween.h"
#include "game/core/FloatingText.h"
#include "game/ui/parts/Alone.h"
#include "game/ui/parts/Entrances.h"
#include "game/ui/parts/PriceTag.h"
#include "game/ui/parts/Tiers.h"

using namespace Widgets;

namespace {
constexpr int AboveTheFight = 10;

void AddSpot(Object& page) {
    Image& spot = Box(page, "Spot", {.size = Vec2(4200)}).object.Add<Image>();
    spot.material.shader = "spot";
    spot.color = {0.08f, 0.03f, 0.2f, 0.85f};
}
}  // namespace

ReviveOffer& ReviveOffer::Create(int price) {
    Fold& menu = Menu("Revive", AboveTheFight);
    Object& canvas = menu.GetCanvas().object;
    Cover(canvas, {}, 0);
    canvas.Add<Alone>();
    auto& offer = canvas.Add<ReviveOffer>();
    offer.pages = menu.second;
    AddSpot(*menu.first);
    Headline(*menu.first, "GET UP!", 170, {.hangs = Up, .at = {0, -30}});
    Object& page = *menu.second;
    offer.countDown = Countdown(page, {.hangs = Down, .at = {0, 690}, .size = Vec2(270)});
    offer.gemQuantity_Txt = Counter(page, "gem", "", {.hangs = Down, .at = {166, 548}, .size = {260, 96}});
    offer.openShop_Btn = Press(*offer.gemQuantity_Txt->object.Parent(), "+", Tiers::Of(0),
                               {.hangs = Right, .at = {134, 0}, .size = Vec2(110)});
    offer.reviveByAds_Btn =
        PressToPay(page, "Free", {Payment::Film}, {.hangs = Down, .at = {-240, 320}, .size = {450, 190}});
    offer.noThanks_Btn = Press(page, "No thanks", Quiet, {.hangs = Down, .at = {0, 130}, .size = {450, 130}});
    offer.reviveByDiamond_Btn =
        Press(page, Written({Payment::Gems, price}), Main, {.hangs = Down, .at = {240, 320}, .size = {450, 190}});
    return offer;
}

void ReviveOffer::Open() {
    object.SetActive(true);
    Interface::SetFocus(&reviveByDiamond_Btn->object);
    Sound::Play("ui_panel_in");
    PopIn(*pages);
}

void ReviveOffer::Close() {
    SetUsable(false);
    Sound::Play("ui_panel_out");
    Tween::KillAll(*pages);
    Tween::Scale(pages->transform, 0, 0.2f).SetUnscaled().OnComplete([this] { object.Destroy(); });
}

void ReviveOffer::OnEnable() {
    FloatingText::SetAllVisible(false);
}

void ReviveOffer::OnDisable() {
    FloatingText::SetAllVisible(true);
}

void ReviveOffer::SetUsable(bool usable) {
    for (Button* button : {reviveByAds_Btn.Get(), reviveByDiamond_Btn.Get(), noThanks_Btn.Get(), openShop_Btn.Get()}) {
        button->interactable = usable;
    }
}
