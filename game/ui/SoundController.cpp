#include "game/ui/SoundController.h"

#include <array>

#include "engine/sound/Sound.h"

namespace {
/// In the list of sounds, a shot is called "smg_SFX" and a hit "smg_Hitting_SFX".
struct WeaponSounds {
    std::string_view shot, hit;
};
constexpr std::array<WeaponSounds, CountOf<ProjectileType>> Sounds{{
    {"pistol_SFX", "pistol_Hitting_SFX"},
    {"spear_SFX", "spear_Hitting_SFX"},
    {"smg_SFX", "smg_Hitting_SFX"},
    {"shotGun_SFX", "shotGun_Hitting_SFX"},
    {"blaster_SFX", "blaster_Hitting_SFX"},
    {"rocketLauncher_SFX", "rocketLauncher_Hitting_SFX"},
    {"bow_SFX", "bow_Hitting_SFX"},
    {"axe_SFX", "axe_Hitting_SFX"},
    {"shuriken_SFX", "shuriken_Hitting_SFX"},
    {"lightning_SFX", "lightning_Hitting_SFX"},
    {"sword_SFX", "sword_Hitting_SFX"},
    {"guardian_SFX", "guardian_Hitting_SFX"},
    {"infernoCannon_SFX", "infernoCannon_Hitting_SFX"},
    {"fist_SFX", "fist_Hitting_SFX"},
    {},
}};
}  // namespace

void SoundController::PlaySoundEffect(GeneralSFXType type, float intensity) {
    if (Instance() && type != GeneralSFXType::Default) Sound::Play(NameOf(type), {.intensity = intensity});
}

void SoundController::PlayWeaponShootSFX(ProjectileType type) {
    if (Instance() && type != ProjectileType::None) Sound::Play(Sounds[size_t(type)].shot);
}

void SoundController::PlayWeaponHitSFX(ProjectileType type, bool isCritical) {
    if (!Instance() || type == ProjectileType::None) return;
    Sound::Play(Sounds[size_t(type)].hit);
    if (isCritical) Sound::Play("crit_Hitting_SFX");
}
