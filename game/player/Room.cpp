#include "game/Rooms.h"
#include "game/player/PlayerStatsManager.h"
#include "game/player/pickups/ItemDropController.h"
#include "game/player/pickups/ItemDropManager.h"

void Rooms::Player(Object& managers) {
    managers.Add<PlayerStatsManager>();
    managers.Add<ItemDropManager>();
    Object& drops = ItemDropController::Build();
    drops.SetParent(&managers);
    drops.SetActive(true);
}
