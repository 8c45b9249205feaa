#include "game/run/Rooms.h"
#include "game/weapons/GameDataContainer.h"

void Rooms::Weapons(Object& managers) {
    managers.Add<GameDataContainer>();
}
