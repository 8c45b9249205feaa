#include "game/ui/parts/CardReveal.h"

#include "engine/time/Time.h"
#include "game/ui/parts/Tiers.h"

Image& CardReveal::AddImage(Object& card, const char* shader) {
    Image& image = Widgets::Box(card, shader, {.within = Vec4(0)}).object.Add<Image>();
    image.material.shader = shader;
    image.material.Set("_Round", card.Get<Plate>()->style.round / card.Get<Area>()->Extent().x);
    return image;
}

void CardReveal::OnEnable() {
    elapsed = 0;
    Get<Image>()->SetEnabled(true);
    Get<Image>()->material.Set("_T", 0.0f);
}

void CardReveal::OnUpdate() {
    elapsed += Time::UnscaledDelta();
    const float progress = Clamp01((elapsed - delay) / duration);
    Get<Image>()->material.Set("_T", progress);
    if (progress == 1) Get<Image>()->SetEnabled(false);
}

UICardReveal& UICardReveal::Create(Object& card, int tier) {
    auto& reveal = Cover<UICardReveal>(card, "unveil");
    reveal.duration = 0.4f;
    reveal.Get<Image>()->color = Tiers::Of(tier).light;
    reveal.SetFlameColorAndCoreColor(Lerp(Tiers::Of(tier).light, Color(1), 0.35f), {1, 1, 0.8f, 1});
    return reveal;
}

void UICardReveal::SetFlameColorAndCoreColor(const Color& flame, const Color& core) {
    Material& flames = Get<Image>()->material;
    flames.Set("_FlameColor", flame);
    flames.Set("_CoreColor", core);
}

ShopCardReveal& ShopCardReveal::Create(Object& card, int tier) {
    auto& reveal = Cover<ShopCardReveal>(card, "sweep");
    Material& light = reveal.Get<Image>()->material;
    light.Set("_SweepColor", Lerp(Tiers::Of(tier).light, Color(1), 0.5f));
    light.Set("_GlowColor", Tiers::Of(tier).light);
    return reveal;
}
