#include "game/ui/SoundController.h"

#include "engine/sound/Sound.h"

void SoundController::PlaySoundEffect(GeneralSFXType type, float intensity) {
    if (Instance() && type != GeneralSFXType::Default) Sound::Play(NameOf(type), {.intensity = intensity});
}

void SoundController::PlayWeaponShootSFX(ProjectileType) {
    if (Instance()) Sound::Play("pistol_SFX");
}
