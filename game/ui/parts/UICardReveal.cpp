#include "game/ui/parts/UICardReveal.h"

#include "engine/time/Time.h"
#include "game/ui/parts/Tiers.h"

UICardReveal& UICardReveal::Create(Object& card, int tier) {
    Object& cover = Widgets::Box(card, "Cover", {.within = Vec4(0)}).object;
    Image& image = cover.Add<Image>();
    image.color = Tiers::Of(tier).light;
    image.material.shader = "unveil";
    image.material.Set("_Round", card.Get<Plate>()->style.round / card.Get<Area>()->Extent().x);
    auto& reveal = cover.Add<UICardReveal>();
    reveal.flameColor = Lerp(Tiers::Of(tier).light, Color(1), 0.35f);
    return reveal;
}

void UICardReveal::OnEnable() {
    elapsed = 0;
    Material& flames = Get<Image>()->material;
    flames.Set("_FlameColor", flameColor);
    flames.Set("_CoreColor", coreColor);
    Get<Image>()->SetEnabled(true);
    Show(0);
}

void UICardReveal::OnUpdate() {
    elapsed += Time::UnscaledDelta();
    const float progress = Clamp01((elapsed - delay) / duration);
    Show(progress);
    if (progress == 1) Get<Image>()->SetEnabled(false);
}

void UICardReveal::Show(float progress) {
    Get<Image>()->material.Set("_T", progress);
}
