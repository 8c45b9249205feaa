#include "game/events/ChestSpawnController.h"
#include "game/player/pickups/WoodenChestBehavior.h"
#include "game/run/Rooms.h"
#include "game/weapons/bullets/BulletPoolingManager.h"

void Rooms::Events(Object& managers) {
    managers.Add<ChestSpawnController>();
    constexpr int Chests = 6;  // those that shrink away included
    managers.FindInChildren<BulletPoolingManager>()->AddElement(ElementalProjectile::WoodenChest, Chests,
                                                                WoodenChestBehavior::Build);
}
