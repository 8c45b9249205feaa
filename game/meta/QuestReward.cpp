#include "game/meta/QuestReward.h"

#include "engine/core/Text.h"
#include "game/save/Purse.h"
#include "game/save/SaveGameClass.h"
#include "game/ui/SoundController.h"
#include "game/ui/UIManager.h"

std::string QuestReward::Written() const {
    std::string sums;
    if (goldReward > 0) sums = Text("<sprite=coin> ", int(goldReward));
    if (gemsReward > 0) sums += Text(sums.empty() ? "" : "  ", "<sprite=gem> ", int(gemsReward));
    return sums;
}

void QuestReward::Grant(int times) const {
    SaveGameClass& save = Saved();
    const int gold = save.currentGold, gems = save.currentDiamond;
    SoundController::PlaySoundEffect(GeneralSFXType::UI_UnlockFeature);
    if (goldReward > 0) {
        Purse::Earn(CurrencyType::Gold, double(goldReward) * times);
        UIManager::AnimateAndUpdateCurrencyUI(CurrencyType::Gold, gold, true);
    }
    if (gemsReward > 0) {
        Purse::Earn(CurrencyType::Diamond, double(gemsReward) * times);
        UIManager::AnimateAndUpdateCurrencyUI(CurrencyType::Diamond, gems, true);
    }
    for (const ProjectileType weapon : weaponRewards) {
        const GunUserData* gun = save.FindGun(weapon);
        if (!gun || !gun->unlocked) UnlockWeapon("", weapon, save);
    }
}
