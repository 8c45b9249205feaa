#include "game/player/ItemDropController.h"

#include "game/player/PlayerStatsManager.h"

void ItemDropController::DropItems(MaterialType itemType, const Vec3&, int dropQuantity) {
    if (auto* drops = Instance()) drops->dropped[size_t(itemType)] += dropQuantity;
    auto* hero = PlayerStatsManager::Instance();
    for (int i = 0; hero && itemType == MaterialType::EXP && i < dropQuantity; i++) hero->CalculateEXPToHandleActions();
}
