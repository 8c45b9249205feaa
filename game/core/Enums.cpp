#include "game/core/Enums.h"

#include "game/build/ItemLists.h"
#include "game/build/SkillList.h"

// Saves hold these numbers. A member lost or doubled in a list would shift all behind it.
#define KEEPS_ITS_NUMBER(member, number) static_assert(int(member) == number, "new members come last in their list")
KEEPS_ITS_NUMBER(ProjectileType::None, 14);
KEEPS_ITS_NUMBER(SkillList::JackPot, 30);
KEEPS_ITS_NUMBER(StatType::BonusReroll, 21);
KEEPS_ITS_NUMBER(ItemList_Tier1::DrBoostItem, 19);
KEEPS_ITS_NUMBER(ItemList_Tier2::MaterialBoostItem, 14);
KEEPS_ITS_NUMBER(ItemList_Tier3::ExplosionAmplifierItem, 22);
KEEPS_ITS_NUMBER(ItemList_Tier4::GuardianVexyUpgradedItem, 5);
static_assert(NameOf(ItemList_Tier4::GuardianVexyUpgradedItem) == "GuardianVexyUpgradedItem",
              "the names of a list no longer fit its members");
