#include "game/Rooms.h"
#include "game/enemies/EnemyDeathSystem.h"
#include "game/enemies/EnemyHerald.h"
#include "game/enemies/EnemyJobBurstController.h"
#include "game/enemies/UpdateManager.h"
#include "game/enemies/attacks/EnemySpawnBulletHandler.h"
#include "game/enemies/attacks/SkillIndicator.h"

void Rooms::Enemies(Object& managers) {
    managers.Add<UpdateManager>();
    managers.Add<EnemyJobBurstController>();
    managers.Add<EnemyHerald>();
    managers.Add<EnemyDeathSystem>();
    managers.Add<EnemySpawnBulletHandler>();
    SkillIndicators::AddPools(managers);
}
