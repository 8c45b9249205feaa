#pragma once
// The kinds that several subsystems speak of. Saves store their numbers: new members come last.
#include "engine/core/NamedEnum.h"

/// The weapons. `None` is an empty hand.
NAMED_ENUM(ProjectileType, Pistol, Spear, SMG, ShotGun, Blaster, Rocket, Bow, Axe, Shuriken, Lightning, Sword, Guardian,
           InfernoCannon, Fist, None)

/// The hero's hands.
NAMED_ENUM(WeaponSlotSide, RightSide, LeftSide)

/// What enemies shoot.
NAMED_ENUM(EnemyProjectileType, MageProjectile, EliteRangerProjectile_Normal)

/// How a hit hurts: chooses the colour of its number and of the flash.
NAMED_ENUM(DamageType, Default, PlayerHitDMG, PhysicalDMG, CriticalDMG, PoisonDMG, FireDMG, Frozen_DMG)

/// The hero's numbers.
NAMED_ENUM(StatType, MaxHP, HPRestore, Armor, MaxShield, ShieldRegen, Dodge, Luck, PickupRange, EXPGain, Damage,
           AttackSpeed, CritChance, CritDamage, LifeSteal, AttackRange, MoveSpeed, BonusRicochet, BonusProjectile,
           BonusSize, MaterialPerKillBonus, BonusPierce, BonusReroll)

NAMED_ENUM(ZombiesNameEnum, Melee_Zombie_Green, Exotic_Zombie_Hunch, Melee_Big_Dirt, Range_Zombie_Acid,
           Exotic_Zombie_Fire, Melee_Zombie_Dog, Exotic_Zombie_Jump, Melee_Zombie_Orange, Melee_Zombie_Overall,
           Exotic_Butcher_Explode, Exotic_Giant_Dash, Range_Zombie_Acid_02, Melee_Giant_Purple, BOSS, ELITE)

/// What may happen to the arena between two waves.
NAMED_ENUM(InGameSpecialEvents, Void_Rift, Extend_Ambit, Floor_Is_Lava, Meteor_Strike, Find_The_Treasure,
           Interactive_Fog)

/// What the player pays with. Players read "gems" for diamonds and "coins" for gold.
NAMED_ENUM(CurrencyType, Material, Diamond, Gold)
/// What enemies drop.
NAMED_ENUM(MaterialType, EXP, Diamond, Gold)

/// What the hero can learn in a run. `JackPot` stays last: it fills an empty card.
NAMED_ENUM(SkillList, HPRestore, Gunslinger, EvilEye, PowerShot, Vitality, Boost, Defense, LuckyShot, Empower,
           RicochetTime, MoreBullet, SuperSize, PickEmUp, GiantStrength, RunningMan, DraculaHeir, StandingStill, TheOne,
           Dice, Magnificat, Communion, VowOfPoverty, Sanctuary, Fortune, Longshot, Deadeye, HeavyRounds, SteadyHand,
           Scattershot, Anathema, JackPot)

/// Run items by tier.
NAMED_ENUM(ItemList_Tier1, BerryItem, VampireMaskItem, BeerItem, DopingItem, RawTurkeyItem, PillItem, BatteryItem,
           SteroidsItem, KnockBackBoostItem, BootsItem, WoodenShieldItem, MagnetItem, NightVisionItem, SwatCoatItem,
           BandageItem, DumplingItem, AmuletItem, BeeSummonerItem, EnergyDrinkItem, DrBoostItem)
NAMED_ENUM(ItemList_Tier2, SmokeGrenadeItem, EyeOfDeadItem, UndertakerItem, HardlineHelmetItem, SolaraItem, LunarisItem,
           GuardianVexySummonerItem, FrozenCreeplySpawnerItem, ExplosionCreeplySpawnerItem, InvincibilityTotemItem,
           MilitaryBinocularItem, AbyssalSummonerItem, ExplodeOnDeathItem, AmplifiedBulletsItem, MaterialBoostItem)
NAMED_ENUM(ItemList_Tier3, SteelShieldItem, DoublePillsItem, HeadHunterItem, EarCollectorItem, HeadShotItem,
           GrapplingHookEvasionItem, ShinyBootsItem, BigMagnetItem, SatanicItem, RoastedTurkeyItem,
           SecondDoseSteroidsItem, FirstAidBoxItem, DoubleDopingItem, DumplingsItem, PremiumSwatCoatItem,
           MultiNightVisionItem, MolotovItem, TurtleArmorItem, PainKillerItem, XPBoostItem, EnergyBundleItem,
           DamageAmplifierItem, ExplosionAmplifierItem)
NAMED_ENUM(ItemList_Tier4, WardKnifeItem, ScourgeKnifeItem, EyeOfTheOverseerItem, GuardianAngelItem,
           MolotovUpgradedItem, GuardianVexyUpgradedItem)

/// What the home screen unlocks.
NAMED_ENUM(FeatureUnlockableType, PowerUp, DivinePower, DailyLogin)
NAMED_ENUM(DivinePowerType, DamageBoost, HPBoost, CoinsBoost)
