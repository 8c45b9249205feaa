#pragma once
#include "game/core/Enums.h"
#include "game/core/Singleton.h"

/// The sounds of the game apart from weapons, by their names in the list of sounds.
NAMED_ENUM(GeneralSFXType, MagnetPickUp, ExcitingMoment, Reload_Pistol_SFX, UpgradePowerUpNode, WarningHit,
           deflectOrShieldBlock, enemyRangeFinderWarning, UI_Tutorial_PopUpShow, UI_Tutorial_SuccessClicked,
           UI_UnlockFeature, UI_LockItem, UI_BuyItem, UI_BuyItem_02, UI_BuyWeapon, UI_SellItem, UI_Boost, UI_TapBack,
           UI_GeneralTap, UI_Select, UI_GunSelect, UI_TimerCountDown, Default, Explosion, Execution, EnemySpawn,
           EnemyDeath, EnemyHit, EnemyExplosiveDeath, CoinCollected, DiamondCollected, EXPCollected, ButtonSelected,
           PlayerDie, PlayerRevive, ExtraLifeGained, WaveEnd, Heal, SuperBomb, WoodenChestCracked, MultiKill, Parkour,
           HordeIncoming, EliteIncoming, BossIncoming, MutatedIncoming, BossRage)

/// Plays the game's sounds. So far all weapons sound like the pistol.
class SoundController : public Singleton<SoundController> {
public:
    static void PlaySoundEffect(GeneralSFXType type, float intensity = 1);
    static void PlayWeaponShootSFX(ProjectileType type);
    static void PlayWeaponHitSFX(ProjectileType type, bool isCritical);
};
