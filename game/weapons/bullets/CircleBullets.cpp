#include "game/weapons/bullets/CircleBullets.h"

#include <cmath>

#include "game/player/PlayerVFXAndSpecialEffectController.h"
#include "game/ui/SoundController.h"
#include "game/weapons/bullets/BulletPoolingManager.h"

namespace {
constexpr int RingBullets = 8;
constexpr Vec3 RingHeight{0, 1, 0};
constexpr float RingBulletScale = 0.85f, RingBulletSpeed = 50, RingDamageMultiplier = 0.25f;

struct RingWeapon {
    const WeaponAttributes* data = nullptr;
    int tier = 0;
};
PerScene<RingWeapon> ringWeapon;
}  // namespace

void CircleBullets::SetUpSMG(const WeaponAttributes* weaponData, int tier) {
    ringWeapon = {weaponData, tier};
}

void CircleBullets::Spawn(const Vec3& spawnPos, bool isFromPlayer) {
    auto* bullets = BulletPoolingManager::Instance();
    for (int i = 0; bullets && i < RingBullets; i++) {
        BulletCore* bullet = bullets->SpawnSubBullet(spawnPos + RingHeight);
        if (!bullet) continue;
        const float angle = 2 * Pi * float(i) / RingBullets;
        const Vec3 direction(std::cos(angle), 0, std::sin(angle));
        bullet->transform.SetRotation(LookRotation(direction));
        bullet->transform.SetLocalScale(RingBulletScale);
        bullet->object.SetActive(true);
        bullet->ActivateBullet({.direction = direction,
                                .bulletSpeed = RingBulletSpeed,
                                .weaponAttributes = ringWeapon.Get().data,
                                .currentWPTier = ringWeapon.Get().tier,
                                .damageMultiplier = RingDamageMultiplier});
    }
    if (!isFromPlayer) return;
    PlayerVFXAndSpecialEffectController::PlayCircleBulletSpawnEffect();
    SoundController::PlayWeaponShootSFX(ProjectileType::Pistol);
}
