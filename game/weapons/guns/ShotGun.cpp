#include "game/weapons/guns/ShotGun.h"

#include "engine/core/Random.h"
#include "game/weapons/WeaponAttributes.h"
#include "game/weapons/guns/ShotgunShield.h"

void ShotGun::OnEnable() {
    Weapon::OnEnable();
    if (auto* shield = Get<ShotgunShieldManager>()) shield->SetEnabled(isEvolved);
}

void ShotGun::Shoot() {
    constexpr float StrongChance = 0.1f, StrongFactor = 1.5f, Kick = -0.35f;
    constexpr Vec3 Stretch{2, 2, 0.65f};
    constexpr float LargeFromFirstTier = 1.25f, LargerInside = 1.7f;
    const bool isStrong = Random::Game().Chance(StrongChance);
    const float strength = isStrong ? StrongFactor : 1;
    FlashMuzzle(isStrong);
    Recoil(Kick * strength, 0.05f, 0.1f);
    const int count = current_Projectile_Quantity;
    const float spread = count > 1 ? attributes->Spread[size_t(current_WeaponTier)] : 0;
    for (int i = 0; i < count; i++) {
        const bool isInside = i > 0 && i < count - 1;
        const float share = count > 1 ? float(i) / float(count - 1) : 0.5f;
        Fire({.direction = Turned(spread * (share - 0.5f)),
              .speedFactor = strength,
              .scale = current_WeaponTier == 0 ? 1 : LargeFromFirstTier * (isInside ? LargerInside : 1),
              .stretch = Stretch});
    }
}
