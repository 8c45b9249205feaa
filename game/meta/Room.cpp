#include "game/Rooms.h"
#include "game/meta/boosts/DivinePowerController.h"
#include "game/meta/daily/LoginBonusController.h"
#include "game/meta/market/ShopIAPController.h"
#include "game/meta/power/UpgradeTreeManager.h"
#include "game/meta/quests/QuestPhaseManager.h"
#include "game/meta/quests/QuestUIController.h"

/// Before the shop, which gives what was bought here at the start of a run.
void Rooms::Meta(Object& managers) {
    managers.Add<UpgradeTreeManager>();
    managers.Add<DivinePowerController>();
    managers.Add<LoginBonusController>();
    managers.Add<ShopIAPController>();
    managers.Add<QuestPhaseManager>();
    managers.Add<QuestUIController>();
}
