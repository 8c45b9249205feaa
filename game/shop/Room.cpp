#include "game/Rooms.h"
#include "game/shop/LoadOutShopGenerator.h"
#include "game/shop/ShopController.h"
#include "game/shop/loot/SpecialLootBoxSystemHandler.h"

void Rooms::Shop(Object& managers) {
    managers.Add<LoadOutShopGenerator>();
    managers.Add<ShopController>();
    managers.Add<SpecialLootBoxSystemHandler>();
}
