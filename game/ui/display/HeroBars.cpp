#include "game/ui/display/HeroBars.h"

#include "game/player/PlayerHealth.h"
#include "game/ui/display/HeroBadge.h"

HeroBars& HeroBars::Create() {
    constexpr int BelowTheDisplay = -1;
    Canvas& canvas = Canvas::Create("HeroBars", BelowTheDisplay);
    canvas.inWorld = true;
    canvas.metresPerUnit = 0.0075f;
    canvas.Get<Area>()->size = {170, 60};
    HeroBars& bars = canvas.object.Add<HeroBars>();
    bars.health = Widgets::Meter(canvas.object, "Health", {.at = {0, 6}, .size = {170, 36}}, Widgets::Good);
    bars.shield = Widgets::Meter(canvas.object, "Shield", {.at = {0, -15}, .size = {130, 27}}, HeroBadge::ShieldColor);
    return bars;
}

void HeroBars::SetHealth(float share) {
    health->Set(share);
    health->SetColor(share > HeroBadge::Low ? Widgets::Good : Widgets::Bad);
}

void HeroBars::SetShield(float now, float most) {
    constexpr float Least = 0.1f;
    shield->object.SetActive(most > Least);
    if (most > Least) shield->Set(now / most);
}

void HeroBars::Follow() {
    constexpr float Height = 2.8f;
    if (const auto* hero = PlayerHealth::Instance()) transform.SetPosition(hero->transform.Position() + Up * Height);
}
