// The choice at a level-up, and what the screens open on which a run's builds are made: a merge, and all about one
// weapon.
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

/// What the player owns, along the upper edge.
Object& AddHeader(Fold& menu) {
    menu.header = 122;
    Object& header = LineUp(*menu.top, "Header", {.hangs = Up, .at = {0, -20}, .size = {1040, 92}}, 28);
    return header;
}

void AddHelp(Object& header) {
    Press(header, "?", Quiet, {100, 100});
}

void Open(Fold& menu, Button& main) {
    menu.GetCanvas().object.SetActive(true);
    Interface::SetFocus(&main.object);
}

// ---- The choice at a level-up

void AddTriumph(Object& page) {
    Shine(page, Color(Vec3(AccentDark), 0.8f), {.size = Vec2(2000)}, 11);
    Backdrops::ThrowConfetti(page, {.at = {0, -150}});
    Backdrops::ShowHero(page, {.at = {0, 40}, .size = {860, 700}}, "rocket", "smg");
    Plate& level = Widgets::Panel(page, "Level", {.hangs = Down, .at = {0, 40}, .size = {400, 146}});
    level.style = ButtonPlate(Golden);
    Write(level.object, "LV. 7", 104, {.within = Vec4(10, 22, 10, 8)});
}

void AddSkills(Object& page) {
    const CardFace Skills[] = {
        {.model = "bullet_rocket", .name = "Power Shot", .tier = 3, .changes = {{"Damage", "+15%"}}, .stars = 4},
        {.model = "statue",
         .name = "Standing Still",
         .tier = 2,
         .changes = {{"Damage", "+30%"}, {"Attack Speed", "+15%"}},
         .stars = 3},
        {.model = "magnet", .name = "Pick 'em up", .changes = {{"Pickup Range", "+10%"}}, .stars = 1}};
    Object& line = LineUp(page, "Skills", {.hangs = Down, .at = {0, 252}, .size = {1018, Card::Size.y}});
    Object* cards[3];
    for (int i = 0; i < 3; i++) {
        cards[i] = &Card::Add(line, Skills[i]);
        cards[i]->Add<Button>();
        Card::AddInfo(*cards[i], Skills[i].tier);
    }
    Card::AddEvolution(*cards[0], "rocket", "rocket_evolved");
    Sticker(*cards[2], "NEW");
    Card::AddDeal(*cards[2], "×2 " + Price{Payment::Gems, 40}.Written(), Price{Payment::Gems}.Colors());
}
}  // namespace

STAGE(levelup, "the choice of a skill over a fight that stands still") {
    Fold& menu = OpenMenu("LevelUp");
    menu.takes = {1080, 976};
    Object& page = *menu.second;
    AddTriumph(*menu.first);
    Shine(page, Tiers::Of(3).deep, {.hangs = Down, .at = {-346, 0}, .size = Vec2(1200)});

    Object& header = AddHeader(menu);
    Counter(header, "", "Wave 6", {.size = {260, 92}});
    Counter(header, "melee_zombie_green", "214", {.size = {230, 92}});
    Counter(header, "gem", "136", {.size = {230, 92}});
    AddHelp(header);

    AddSkills(page);
    Object& rerolls = LineUp(page, "Rerolls", {.hangs = Down, .at = {0, 24}, .size = {1000, 132}}, 24);
    Button& free = Press(rerolls, "Reroll  <color=#7dff9a>FREE", Quiet, {490, 132});
    Press(rerolls, "Reroll  <sprite=gem> 5", Quiet, {490, 132});
    Open(menu, free);
}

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
