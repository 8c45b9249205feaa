// What the screens open on which a run's builds are made: a merge, and all about one weapon.
#include "engine/interface/Interface.h"
#include "engine/time/Time.h"
#include "game/ui/Card.h"
#include "game/ui/DataInfoController.h"
#include "game/ui/StillFight.h"
#include "game/weapons/GameDataContainer.h"
#include "tools/stages/Backdrops.h"
#include "tools/stages/Scenery.h"
#include "tools/stages/Stage.h"

using namespace Widgets;

namespace {
/// A menu over a fight that stands still.
Fold& OpenMenu(const std::string& name) {
    Scenery::LayFloor();
    Backdrops::LayHorde();
    Backdrops::FilmFight();
    Fold& menu = Menu(name);
    menu.object.Add<StillFight>();
    Time::OpenPause(name);
    return menu;
}

void Open(Fold& menu, Button& main) {
    menu.GetCanvas().object.SetActive(true);
    Interface::SetFocus(&main.object);
}
}  // namespace

// ---- What they open

STAGE(merge, "two of a kind become one of the next tier; say evolve for the last step") {
    const bool evolves = !words.empty();
    const std::string weapon = evolves ? "rocket" : "axe";
    const int tier = evolves ? 3 : 1;
    Fold& menu = OpenMenu("Merge");
    Object &above = *menu.first, &page = *menu.second;
    Shine(above, Tiers::Of(evolves ? 3 : tier + 1).deep, {.size = Vec2(2600)}, 11);
    for (const float side : {-1.0f, 1.0f}) {
        Object& source = Box(page, "Source", {.at = {side * 250, 100}, .size = Vec2(320), .turn = side * 24}).object;
        Plate& tail = Widgets::Panel(source, "Tail", {.at = {0, -300}, .size = {250, 620}});
        tail.style = BarePlate(Tiers::Of(tier).light, Color(Vec3(Tiers::Of(tier).deep), 0), 60);
        Tiers::Slot(source, weapon, tier, {.size = Vec2(320)}).takesFocus = false;
    }
    Write(page, "+", 200, {.at = {0, 100}});
    Backdrops::ThrowConfetti(above, {});
    Object& result = Tiers::Board(above, "Result", tier + 1, {.size = Vec2(580)}).object;
    Shine(result, {1, 1, 1, 0.6f}, {.size = Vec2(560)});
    Live(result, evolves ? weapon + "_evolved" : weapon, {.at = {0, 10}, .size = Vec2(640)});
    Open(menu, Press(page, "OK", Main, {.hangs = Down, .at = {0, 24}, .size = {600, 140}}));
}

STAGE(info, "all about a weapon: what it does now, and what each tier adds") {
    Scenery::LayFloor();
    Backdrops::FilmFight();
    Object& managers = Object::Create("Managers");
    const auto& data = managers.Add<GameDataContainer>();
    auto& info = managers.Add<DataInfoController>();
    managers.SetActive(true);
    info.ShowWeaponInfoPanel(data.weaponAttributeData_Dict.at(ProjectileType::Blaster), 2);
}
