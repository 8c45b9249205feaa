#pragma once
#include "engine/core/NamedEnum.h"

/// Run items by tier. Saves hold the numbers: new members come last.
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
