#include "game/weapons/bullets/CircleBullets.h"

#include <cmath>

#include "game/player/PlayerVFXAndSpecialEffectController.h"
#include "game/ui/SoundController.h"
#include "game/weapons/GameDataContainer.h"
#include "game/weapons/bullets/BulletPoolingManager.h"

namespace {
struct RingWeapon {
    const WeaponAttributes* data = nullptr;
    int tier = 0;
};
PerScene<RingWeapon> ringWeapon;

void SendApart(auto take, float scale, BulletLaunch launch) {
    constexpr int Bullets = 8;
    if (launch.weaponAttributes) launch.data.weaponType = launch.weaponAttributes->type;
    for (int i = 0; i < Bullets; i++) {
        BulletCore* bullet = take();
        if (!bullet) continue;
        const float angle = 2 * Pi * float(i) / Bullets;
        launch.direction = {std::cos(angle), 0, std::sin(angle)};
        bullet->transform.SetRotation(LookRotation(launch.direction));
        bullet->transform.SetLocalScale(scale);
        bullet->object.SetActive(true);
        bullet->ActivateBullet(launch);
    }
}
}  // namespace

void CircleBullets::SetUpSMG(const WeaponAttributes* weaponData, int tier) {
    ringWeapon = {weaponData, tier};
}

void CircleBullets::Spawn(const Vec3& spawnPos, bool isFromPlayer) {
    constexpr Vec3 Height{0, 1, 0};
    constexpr float Scale = 0.85f;
    SendApart([&] { return BulletPoolingManager::SpawnSubBullet(spawnPos + Height); }, Scale,
              {.bulletSpeed = 50,
               .weaponAttributes = ringWeapon.Get().data,
               .currentWPTier = ringWeapon.Get().tier,
               .damageMultiplier = 0.25f});
    if (!isFromPlayer) return;
    PlayerVFXAndSpecialEffectController::PlayCircleBulletSpawnEffect();
    SoundController::PlayWeaponShootSFX(ProjectileType::Pistol);
}

void CircleBullets::SpawnCircle360Bullet(const Vec3& heroPlace) {
    constexpr Vec3 Height{0, 0.5f, 0};
    constexpr float Scale = 3;
    const auto* weapons = GameDataContainer::Instance();
    if (!weapons) return;
    SendApart([&] { return BulletPoolingManager::SpawnBullet(ProjectileType::Pistol, heroPlace + Height, true); },
              Scale,
              {.bulletSpeed = 60,
               .weaponAttributes = &weapons->weaponAttributeData_Dict.at(ProjectileType::Pistol),
               .currentWPTier = 3});
}
