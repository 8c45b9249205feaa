// The shop between two waves, as it is in the game.
#include "engine/core/Text.h"
#include "game/GameScene.h"
#include "game/build/ItemLists.h"
#include "game/build/ItemManager.h"
#include "game/run/ChapterController.h"
#include "game/save/Progress.h"
#include "game/save/SaveGameClass.h"
#include "game/shop/LoadOutShopGenerator.h"
#include "game/shop/ShopController.h"
#include "tools/stages/Scenery.h"
#include "tools/stages/Stage.h"

namespace {
/// A player in the middle of his second run.
SaveGameClass& BuildRun(World& world) {
    Scenery::LayFloor();
    world.scene.Build([] {
        CreateProgress().SetActive(true);
        GameScene::Build();
    });
    SaveGameClass& save = Saved();
    save.progression_Run_Counter = 1;
    return save;
}

/// One card of each kind: for gems, an evolution, a merge, one that stays, and one that is too dear.
void OfferEachKind() {
    using enum ProjectileType;
    auto& shop = *ShopController::Instance();
    const ItemDatabase& goods = LoadOutShopGenerator::Instance()->database;
    const ItemEntry &bees = *goods.FindItem(0, "BeeSummonerItem"), &shield = *goods.FindItem(2, "SteelShieldItem");
    shop.cachedOffers = {{.SlotIndex = 0,
                          .IsPremium = true,
                          .IsWeapon = true,
                          .SelectedTier = 2,
                          .Chosen = *goods.FindWeapon(Blaster),
                          .FinalPriceDiamond = 48},
                         {.SlotIndex = 1, .IsEvolutionOffer = true, .WeaponToEvolve = Rocket},
                         {.SlotIndex = 2,
                          .IsWeapon = true,
                          .SelectedTier = 1,
                          .Chosen = *goods.FindWeapon(Axe),
                          .FinalPriceMaterial = 52},
                         {.SlotIndex = 3, .Chosen = bees, .FinalPriceMaterial = 39},
                         {.SlotIndex = 4, .SelectedTier = 2, .Chosen = shield, .FinalPriceMaterial = 300}};
    shop.Lock(3);
}

/// Once of each run item; the shop notices when something is sold.
void HoldEverything() {
    auto& items = *ItemManager::Instance();
    for (ItemBase* item : items.GetAllItems()) items.AddItem(*item, item->kind.tier);
    ShopController::Instance()->DoSellItem(ItemList_Tier1::BerryItem);
}

/// There is no place for it, and nothing that it merges with.
void BuyOneTooMany(SaveGameClass& save) {
    auto& shop = *ShopController::Instance();
    const auto* weapon = LoadOutShopGenerator::Instance()->database.FindWeapon(ProjectileType::SMG);
    Hands(save).Add({ProjectileType::Bow});
    shop.cachedOffers[1] = {.SlotIndex = 1, .IsWeapon = true, .Chosen = *weapon, .FinalPriceMaterial = 20};
    shop.Take(1);
}
}  // namespace

STAGE(shop,
      "the shop between two waves, with hands worth merging: shop 6 is the one after wave 6. Or say cards, bag, "
      "sell or full") {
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
    if (words.empty() || ParseWhole(words[0])) return;
    world.Simulate(1);
    if (words[0] == "cards") OfferEachKind();
    if (words[0] == "bag") HoldEverything();
    if (words[0] == "sell") world.scene.FindByName("Weapon 2")->Get<Button>()->onClick();
    if (words[0] == "full") BuyOneTooMany(save);
    world.Simulate(1);
}
