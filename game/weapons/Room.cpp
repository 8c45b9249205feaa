#include "game/run/Rooms.h"
#include "game/weapons/GameDataContainer.h"
#include "game/weapons/WeaponStatsCSVLoader.h"

void Rooms::Weapons(Object& managers) {
    managers.Add<GameDataContainer>();
    managers.Add<WeaponStatsCSVLoader>();
}
