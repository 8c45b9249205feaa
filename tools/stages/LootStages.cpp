// What elites leave behind.
#include "engine/core/Text.h"
#include "game/player/PlayerController.h"
#include "game/run/Arena.h"
#include "game/run/RunScene.h"
#include "game/save/Progress.h"
#include "game/shop/loot/SpecialLootBoxTrigger.h"
#include "tools/stages/ShootingRange.h"
#include "tools/stages/Stage.h"

STAGE(chest, "the hero walks into a loot box; say its tier, 1 to 3") {
    const int tier = words.empty() ? 3 : std::clamp(ParseWhole(words[0]).value_or(3), 1, 3);
    Arena::Build("yard");
    ShootingRange::Open();
    ShootingRange::Arm({ProjectileType::Lightning, 1, false}, true);
    Object& box = SpecialLootBoxTrigger::Build(tier);
    box.transform.SetPosition(Flat(PlayerController::Instance()->transform.Position()) + Vec3(0, 0, 4));
    box.SetActive(true);
}
