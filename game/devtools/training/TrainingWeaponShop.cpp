#include "game/devtools/training/TrainingWeaponShop.h"

#include "engine/core/Log.h"
#include "game/core/Toast.h"
#include "game/player/PlayerIKShootingHandler.h"
#include "game/shop/LoadOutShopGenerator.h"
#include "game/shop/ShopController.h"
#include "game/ui/SoundController.h"

std::vector<ShopOffer> TrainingWeaponShop::Goods(int tier) {
    std::vector<ShopOffer> goods;
    for (const ItemEntry* weapon : LoadOutShopGenerator::Instance()->database.GetWeapons()) {
        goods.push_back({.IsWeapon = true, .SelectedTier = tier, .Chosen = *weapon});
    }
    return goods;
}

void TrainingWeaponShop::OnBuyClicked(const ShopOffer& offer) {
    const ProjectileType weapon = WeaponOf(*offer.Chosen);
    SoundController::PlaySoundEffect(GeneralSFXType::UI_BuyWeapon);
    auto* shop = ShopController::Instance();
    if (!shop) return Log::Warning("[Training Room] ShopController.instance is null! Hãy chắc chắn Shop đã Init.");
    if (!shop->BuyWeapon({weapon, offer.SelectedTier})) return Toast::Refuse("His hands are full");
    if (auto* aim = PlayerIKShootingHandler::Instance()) aim->ReactivateIKAndWeaponsAfterClimbing();
    Log::Info("[Training Room] Đã Bơm Vũ khí ", NameOf(weapon), " (Tier ", offer.SelectedTier + 1,
              ") vào tay người chơi!");
    Toast::Say(Text(NameOf(weapon), ", tier ", offer.SelectedTier + 1));
}
