#include "game/enemies/EnemyJobBurstController.h"
#include "game/enemies/UpdateManager.h"
#include "game/run/Rooms.h"

void Rooms::Enemies(Object& managers) {
    managers.Add<UpdateManager>();
    managers.Add<EnemyJobBurstController>();
}
