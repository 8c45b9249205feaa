#include "game/Rooms.h"
#include "game/weapons/GameDataContainer.h"
#include "game/weapons/GameManager.h"
#include "game/weapons/WeaponRangeIndicator.h"
#include "game/weapons/WeaponStatsCSVLoader.h"
#include "game/weapons/bullets/BulletPoolingManager.h"

void Rooms::Weapons(Object& managers) {
    managers.Add<GameDataContainer>();
    managers.Add<WeaponStatsCSVLoader>();
    managers.Add<GameManager>();
    Object& ranges = WeaponRangeIndicator::Build();
    ranges.SetParent(&managers);
    ranges.SetActive(true);
    Object& bullets = BulletPoolingManager::Build();
    bullets.SetParent(&managers);
    bullets.SetActive(true);
}
