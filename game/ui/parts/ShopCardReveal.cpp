#include "game/ui/parts/ShopCardReveal.h"

#include "engine/time/Time.h"
#include "game/ui/parts/Tiers.h"

ShopCardReveal& ShopCardReveal::Create(Object& card, int tier) {
    Object& light = Widgets::Box(card, "Sweep", {.within = Vec4(0)}).object;
    Image& image = light.Add<Image>();
    image.material.shader = "sweep";
    image.material.Set("_Round", card.Get<Plate>()->style.round / card.Get<Area>()->Extent().x);
    auto& reveal = light.Add<ShopCardReveal>();
    reveal.sweepColor = Lerp(Tiers::Of(tier).light, Color(1), 0.5f);
    reveal.glowColor = Tiers::Of(tier).light;
    return reveal;
}

void ShopCardReveal::OnEnable() {
    time = 0;
    Material& material = Get<Image>()->material;
    material.Set("_T", 0.0f);
    material.Set("_SweepColor", sweepColor);
    material.Set("_GlowColor", glowColor);
}

void ShopCardReveal::OnUpdate() {
    time += Time::UnscaledDelta();
    const float progress = Clamp01((time - delayBeforeStart) / duration);
    Get<Image>()->material.Set("_T", progress);
    if (progress == 1) object.SetActive(false);
}
