#include "game/events/offers/AngelBlessingPanel.h"

#include "engine/tween/Tween.h"
#include "game/ui/parts/PriceTag.h"

using namespace Widgets;

AngelBlessingPanel& AngelBlessingPanel::Create(int price) {
    constexpr float BesideHeart = 90;
    auto& panel = Build<AngelBlessingPanel>({"Blessing", "HEAL UP?", Written({Payment::Gems, price})});
    panel.healthBar_Img =
        Meter(*panel.page, "Health", {.hangs = Down, .at = {0, 730}, .size = {860, 130}}, Good, BesideHeart);
    Object& bar = panel.healthBar_Img->object;
    panel.HPDisplay_Txt = Write(bar, "", 92, {.within = Vec4(BesideHeart, 0, 0, 0)});
    Picture(bar, "heart", {.hangs = Left, .at = {-40, 0}, .size = Vec2(230)});
    panel.AddGems();
    return panel;
}

void AngelBlessingPanel::SetHealth(float health, float most) {
    HPDisplay_Txt->SetText(Fixed(health, 0), " / ", Fixed(most, 0));
    healthBar_Img->Reset(most > 0 ? health / most : 0);
}

void AngelBlessingPanel::FillUpTo(float health, float most) {
    constexpr float Seconds = 0.5f;
    SetHealth(health, most);
    Tween::Count(*this, 0.0f, health / most, Seconds, [this](float share) { healthBar_Img->Reset(share); })
        .SetEase(Ease::OutCubic)
        .SetUnscaled();
}
