/*
 * Counts the copies of an item, so that Begin and End run once for the whole stack while Recount
 * follows the changes between them.
 */
#include "game/build/items/WatchfulItem.h"

#include <utility>

#include "game/player/PlayerVFXAndSpecialEffectController.h"

void WatchfulItem::ApplyEffect() {
    ItemBase::ApplyEffect();
    if (copies++ == 0) Begin();
    Recount();
}

void WatchfulItem::RemoveEffect() {
    ItemBase::RemoveEffect();
    if (--copies > 0) return Recount();
    End();
    SetBonus(0);
    ShowAura(false);
}

void WatchfulItem::SetBonus(int times) {
    // Only the difference is applied: going from 3 to 5 gives 2 more, and SetBonus(0) then takes
    // back all 5.
    const int more = times - std::exchange(timesGiven, times);
    if (more) StatChanges::Apply(bonusChanges, itemData, float(more));
}

void WatchfulItem::ShowAura(bool status) const {
    using Effects = PlayerVFXAndSpecialEffectController;
    if (kind.tier == 1) Effects::ActiveItemVFX_Tier2(ItemList_Tier2(kind.member), status);
    if (kind.tier == 2) Effects::ActiveItemVFX_Tier3(ItemList_Tier3(kind.member), status);
    if (kind.tier == 3) Effects::ActiveItemVFX_Tier4(ItemList_Tier4(kind.member), status);
}
