#include "game/weapons/guns/Pistol.h"

#include <array>

void Pistol::Shoot() {
    constexpr std::array SpeedByTier{1.0f, 1.1f, 1.2f, 1.3f}, ScaleByTier{1.2f, 1.4f, 1.6f, 1.8f};
    constexpr float Spacing = 0.5f;  // metres between two bullets of a shot
    const size_t tier = size_t(current_WeaponTier);
    Recoil(-0.3f, 0.05f, 0.1f);
    const int count = current_Projectile_Quantity;
    for (int i = 0; i < count; i++) {
        const float aside = (float(i) - float(count - 1) / 2) * Spacing * current_SizeMultiplier;
        Fire({.direction = AimDirection(),
              .speedFactor = SpeedByTier[tier],
              .scale = ScaleByTier[tier],
              .slide = transform.Right() * aside});
    }
}
