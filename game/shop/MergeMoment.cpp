#include "game/shop/MergeMoment.h"

#include "engine/interface/Interface.h"
#include "engine/sound/Sound.h"
#include "engine/tween/Tween.h"
#include "game/core/HapticController.h"
#include "game/core/ModelNames.h"
#include "game/ui/parts/Alone.h"
#include "game/ui/parts/Confetti.h"
#include "game/ui/parts/Entrances.h"
#include "game/ui/parts/Tiers.h"

using namespace Widgets;

namespace {
constexpr float Meet = 0.28f, Thud = 0.14f;  // seconds

/// One of the two, with the light that it leaves behind, flies in from its side.
void AddSource(Object& page, const std::string& weapon, int tier, float side) {
    Object& source = Box(page, "Source", {.at = {side * 250, 100}, .size = Vec2(320), .turn = side * 24}).object;
    Plate& tail = Widgets::Panel(source, "Tail", {.at = {0, -300}, .size = {250, 620}});
    tail.style = BarePlate(Tiers::Of(tier).light, Color(Vec3(Tiers::Of(tier).deep), 0), 60);
    Tiers::Board(source, "Board", tier, {.size = Vec2(320)});
    Picture(source, weapon, {.at = {0, 7}, .size = Vec2(360)});
    source.transform.SetLocalPosition({side * 500, -900, 0});
    Tween::MoveLocal(source.transform, Zero, Meet).SetEase(Ease::OutBack, 1.2f).SetUnscaled();
    Tween::PunchScale(source.transform, Vec3(0.15f), 0.3f, {.vibrato = 4}).SetDelay(Meet + Thud).SetUnscaled();
}
}  // namespace

Object& ShowMerge(const HeldWeapon& weapon, Callback<void()> onClose) {
    constexpr int AboveMenus = 30;
    const bool evolves = weapon.tier == Hands::HighestTier;
    const int next = weapon.tier + 1;
    const std::string& before = ModelNames::One("weapon", weapon.type);
    Fold& menu = Menu("Merge", AboveMenus);
    Canvas& canvas = menu.GetCanvas();
    canvas.object.Add<Alone>();
    Cover(canvas.object, {}, 0.8f);
    Object &above = *menu.first, &page = *menu.second;
    SlamIn(Shine(above, Tiers::Of(next).deep, {.size = Vec2(2600)}, 11).object, Meet, Thud * 2, 0.2f);
    for (const float side : {-1.0f, 1.0f}) AddSource(page, before, weapon.tier, side);
    SlamIn(Write(page, "+", 200, {.at = {0, 100}, .size = Vec2(200)}).object, Meet / 2, Thud, 0);

    Object& result = Tiers::Board(above, "Result", next, {.size = Vec2(580)}).object;
    Shine(result, {1, 1, 1, 0.6f}, {.size = Vec2(560)});
    Live(result, evolves ? ModelNames::One("evolved weapon", weapon.type) : before, {.at = {0, 10}, .size = Vec2(640)});
    SlamIn(result, Meet, Thud).OnComplete([&above] {
        ThrowConfetti(above, {});
        Sound::Play("ui_reward");
        HapticController::PlayHaptic(HapticIntensity::Medium);
    });
    Tween::PunchScale(result.transform, Vec3(0.12f), 0.4f, {.vibrato = 5}).SetDelay(Meet + Thud).SetUnscaled();
    Button& close = Press(page, "OK", Main, {.hangs = Down, .at = {0, 24}, .size = {600, 140}});
    canvas.onBack = std::move(onClose);
    close.onClick = [&canvas] { canvas.GoBack(); };
    canvas.object.SetActive(true);
    Interface::SetFocus(&close.object);
    return canvas.object;
}
