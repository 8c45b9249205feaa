#include "game/player/ItemDropController.h"
#include "game/player/PlayerStatsManager.h"
#include "game/run/Rooms.h"

void Rooms::Player(Object& managers) {
    managers.Add<PlayerStatsManager>();
    managers.Add<ItemDropController>();
}
