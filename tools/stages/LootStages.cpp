// What elites leave behind.
#include "engine/core/Text.h"
#include "engine/interface/Interface.h"
#include "game/events/NavigationHandler.h"
#include "game/player/PlayerController.h"
#include "game/run/town/Arena.h"
#include "game/shop/loot/LootBoxPanel.h"
#include "game/shop/loot/SpecialLootBoxTrigger.h"
#include "tools/stages/Backdrops.h"
#include "tools/stages/Scenery.h"
#include "tools/stages/ShootingRange.h"
#include "tools/stages/Stage.h"

STAGE(chest, "a loot box lies before the hero; say its tier, 1 to 3") {
    const int tier = words.empty() ? 3 : std::clamp(ParseWhole(words[0]).value_or(3), 1, 3);
    Arena::Build("yard");
    ShootingRange::Open();
    ShootingRange::Arm({ProjectileType::Lightning, 1, false}, true);
    Object& box = SpecialLootBoxTrigger::Build(tier);
    box.transform.SetPosition(Flat(PlayerController::Instance()->transform.Position()) + Vec3(0, 0, 4));
    box.SetActive(true);
    NavigationHandler::TriggerTarget(&box, 7);
}

STAGE(loot, "everything that lay in a loot box of the third tier") {
    Scenery::LayFloor();
    Backdrops::LayHorde();
    Backdrops::FilmFight();
    const std::vector<LootPrize> prizes{
        {"strawberry", 0}, {"helmet", 1}, {"boots", 0}, {"magnet_big", 2}, {"lightning", 3, true}};
    LootBoxPanel& panel = LootBoxPanel::Create(3, prizes);
    panel.object.SetActive(true);
    panel.StartRoll();
    for (size_t i = 0; i < prizes.size(); i++) panel.ShowBeam(i);
    panel.EndRoll();
    panel.ShowGold(312);
    for (size_t i = 0; i < prizes.size(); i++) panel.ShowPrize(i);
    panel.claimDouble_Btn->object.SetActive(true);
    panel.claimDefault_Btn->object.SetActive(true);
    Interface::SetFocus(&panel.claimDefault_Btn->object);
}
