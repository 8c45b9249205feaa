// The shop between two waves, as it is in the game.
#include "engine/core/Text.h"
#include "game/build/ItemManager.h"
#include "game/run/ChapterController.h"
#include "game/run/RunScene.h"
#include "game/save/Progress.h"
#include "game/save/SaveAndLoad.h"
#include "game/shop/ShopController.h"
#include "tools/stages/Backdrops.h"
#include "tools/stages/Scenery.h"
#include "tools/stages/Stage.h"

namespace {
/// A player in the middle of his second run.
SaveGameClass& BuildRun(World& world) {
    Scenery::LayFloor();
    world.scene.Build([] {
        CreateProgress().SetActive(true);
        RunScene::Build();
    });
    SaveGameClass& save = SaveAndLoad::Instance()->gunSaveClass;
    save.progression_Run_Counter = 1;
    return save;
}
}  // namespace

STAGE(shop, "the shop between two waves, with hands worth merging: shop 6 is the one after wave 6") {
    using enum ProjectileType;
    SaveGameClass& save = BuildRun(world);
    auto& run = *ChapterController::Instance();
    run.StartRun();
    world.Simulate(1);  // its display has come, and goes with the fight
    run.currentWave = 1 + (words.empty() ? 6 : ParseWhole(words[0]).value_or(6));
    save.leftHand_EquippedGuns = {Axe, Axe};
    save.rightHand_EquippedGuns = {Rocket, None};
    save.leftHand_Tiers = {1, 1};
    save.rightHand_Tiers = {3, 0};
    save.currentMaterial = 178;
    save.currentDiamond = 136;
    auto& items = *ItemManager::Instance();
    for (const ItemKind& item : {ItemKind(ItemList_Tier1::BerryItem), ItemKind(ItemList_Tier1::BerryItem),
                                 ItemKind(ItemList_Tier2::SolaraItem), ItemKind(ItemList_Tier2::LunarisItem)}) {
        items.AddItem(*items.Find(item), item.tier);
    }
    ShopController::Instance()->RestoreShopFromSave({});
}
