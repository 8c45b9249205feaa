// What the screens open on which a run's builds are made: a merge, and all about one weapon.
#include "game/shop/MergeMoment.h"
#include "game/ui/DataInfoController.h"
#include "game/weapons/GameDataContainer.h"
#include "tools/stages/Backdrops.h"
#include "tools/stages/Scenery.h"
#include "tools/stages/Stage.h"

STAGE(merge, "two of a kind become one of the next tier; say evolve for the last step") {
    Scenery::LayFloor();
    Backdrops::LayHorde();
    Backdrops::FilmFight();
    ShowMerge(words.empty() ? HeldWeapon{ProjectileType::Axe, 1} : HeldWeapon{ProjectileType::Rocket, 3}, {});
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
