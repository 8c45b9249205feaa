#include "game/Rooms.h"
#include "game/events/ChestSpawnController.h"
#include "game/player/pickups/SupportItems.h"
#include "game/player/pickups/WoodenChestBehavior.h"
#include "game/weapons/bullets/BulletPoolingManager.h"

void Rooms::Events(Object& managers) {
    managers.Add<ChestSpawnController>();
    constexpr int Chests = 6;  // those that shrink away included
    auto& bullets = *managers.FindInChildren<BulletPoolingManager>();
    bullets.AddElement(ElementalProjectile::WoodenChest, Chests, WoodenChestBehavior::Build);
    SupportItems::AddPools(bullets);
}
