#include "game/core/Enums.h"

// A member lost or doubled in the lists would shift every number behind it in the players' saves.
static_assert(int(ProjectileType::None) == 14 && int(SkillList::JackPot) == 30 && int(StatType::BonusReroll) == 21);
static_assert(CountOf<ItemList_Tier1> == 20 && CountOf<ItemList_Tier2> == 15 && CountOf<ItemList_Tier3> == 23 &&
              CountOf<ItemList_Tier4> == 6);
static_assert(NameOf(ProjectileType::ShotGun) == "ShotGun" &&
              NameOf(ItemList_Tier4::GuardianVexyUpgradedItem).size() == 24);
