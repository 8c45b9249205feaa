#pragma once
// What the save file holds of each record: its fields under their own names, in the order of the file.
#include "game/core/save/SaveGameClass.h"

#define FIELD(name) visit(#name, record.name)
#define SLOTS(name) visit.Slots(#name, record.name)  // a list in which the place counts

template <class Record, class Wanted>
concept A = std::same_as<std::remove_const_t<Record>, Wanted>;

void Fields(auto& visit, A<GunUserData> auto& record) {
    FIELD(weaponType);
    FIELD(unlocked);
    FIELD(hasShowed);
    FIELD(hasShowed_WeaponSelectionPanel);
}

void Fields(auto& visit, A<SkillData> auto& record) {
    FIELD(skillType);
    FIELD(unlocked);
    FIELD(hasShowed);
}

void Fields(auto& visit, A<FeatureData> auto& record) {
    FIELD(featureType);
    FIELD(unlocked);
    FIELD(hasShowed);
}

void Fields(auto& visit, A<ItemSaveData> auto& record) {
    FIELD(itemName);
    FIELD(unlocked);
    FIELD(hasShown);
    FIELD(hasShowed_Shop);
}

void Fields(auto& visit, A<ItemShowData> auto& record) {
    FIELD(itemName);
    FIELD(hasShowed);
}

void Fields(auto& visit, A<ChapterTrackingData> auto& record) {
    FIELD(chapter_id);
    FIELD(cycle);
}

void Fields(auto& visit, A<Achievement> auto& record) {
    FIELD(id);
    FIELD(type);
    FIELD(targetValue);
    FIELD(currentValue);
    FIELD(unlocked);
    FIELD(hasShown);
    FIELD(unlockGuns);
    FIELD(unlockSkills);
    FIELD(unlockFeatures);
}

void Fields(auto& visit, A<DevinePowerData> auto& record) {
    FIELD(type);
    FIELD(level);
    FIELD(currentPoint);
    FIELD(freePoints);
    FIELD(activeDurationLeft);
    FIELD(baseStatsValue);
    FIELD(incrementStatsValue);
}

void Fields(auto& visit, A<ItemKind> auto& record) {
    FIELD(tier);
    visit("kind", record.member);
}

void Fields(auto& visit, A<ItemInventoryData> auto& record) {
    FIELD(item);
    FIELD(tier);
    FIELD(quantity);
}

void Fields(auto& visit, A<ItemEntry> auto& record) {
    FIELD(Id);
    FIELD(DisplayName);
    FIELD(IsWeapon);
    FIELD(Tier);
    FIELD(BasePriceMaterialByTier);
    FIELD(BasePriceDiamondByTier);
    FIELD(PricesByWaveMaterial);
    FIELD(PricesByWaveDiamond);
}

void Fields(auto& visit, A<ShopOffer> auto& record) {
    FIELD(SlotIndex);
    FIELD(IsPremium);
    FIELD(IsWeapon);
    FIELD(IsEvolutionOffer);
    FIELD(WeaponToEvolve);
    FIELD(EvoIsLeftHand);
    FIELD(EvoSlotIndex);
    FIELD(SelectedTier);
    FIELD(Chosen);
    FIELD(FinalPriceMaterial);
    FIELD(FinalPriceDiamond);
}

void Fields(auto& visit, A<SavedShopData> auto& record) {
    FIELD(isInShop);
    FIELD(shopWave);
    FIELD(rerollTimes);
    SLOTS(offers);
    FIELD(lockedSlotIndices);
    FIELD(boughtSlotIndices);
}

void HandFields(auto& visit, auto& record) {
    SLOTS(leftHand_EquippedGuns);
    SLOTS(rightHand_EquippedGuns);
    FIELD(leftHand_Tiers);
    FIELD(rightHand_Tiers);
    FIELD(leftHand_Evolved);
    FIELD(rightHand_Evolved);
}

void Fields(auto& visit, A<LastRunProgressionData> auto& record) {
    FIELD(currentChapter);
    FIELD(currentWavePassed);
    FIELD(watchAdsLeftQuantity);
    FIELD(coinCollectedOnRun);
    FIELD(gemCollectedOnRun);
    FIELD(currentHP);
    FIELD(currentShield);
    FIELD(activeSkillLevel);
    HandFields(visit, record);
    visit("itemInventory", *record.itemInventory);
    FIELD(currentPlayerLevel);
    FIELD(currentEXPInGameEarned);
    FIELD(currentMaterial);
    FIELD(enemiesKilled);
    FIELD(hasRevivedOneTime);
    FIELD(currentReviveQuantity);
    FIELD(currentVitalityReviveQuantity);
    FIELD(hasTriggeredEventThisRun);
    FIELD(savedShopData);
}

void Fields(auto& visit, A<SaveGameClass> auto& record) {
    FIELD(itemProgressionData);
    FIELD(isInitialized);
    FIELD(hasUpdatedNewVersion);
    FIELD(currentAppVersion);
    FIELD(chapterTrackingData);
    FIELD(hasAcknowledgeEarlyAcessWarning);
    FIELD(hasAcknowledgeCommingSoonContentWarning);
    FIELD(sessionStartTime);
    FIELD(isMusicOn);
    FIELD(isSfxOn);
    FIELD(isHapticOn);
    FIELD(ratedGame);
    FIELD(lastChapterGuid);
    FIELD(playerLevel);
    FIELD(currentPlayerEXP);
    FIELD(currentChapter);
    FIELD(currentChapter_NoLoop);
    FIELD(currentRunTime);
    FIELD(currentDiamond);
    FIELD(currentMaterial);
    FIELD(currentGold);
    FIELD(guns);
    FIELD(availableGamePlayGuns);
    HandFields(visit, record);
    FIELD(boughtUpgrades);
    FIELD(boughtUpgrades_special);
    FIELD(maxUnlockedTier);
    FIELD(evolvedWeapons);
    FIELD(skillData);
    FIELD(featureData);
    FIELD(itemShowData);
    FIELD(numberOfItemGainAtStartGame);
    FIELD(startGameWith_DoubleWeapon);
    FIELD(monsterDropMoreCoins_Percentage);
    FIELD(freeRoll_Quantity);
    FIELD(hasCall500Stratagems_ThisRun);
    FIELD(killsByWeapon);
    FIELD(progression_ItemOrWeaponSold);
    FIELD(progression_DieTimes);
    FIELD(progression_WeaponMerged);
    FIELD(progression_EliteKilled);
    FIELD(progression_CoinSpent);
    FIELD(progression_GemSpent);
    FIELD(progression_MaterialCollected);
    FIELD(progression_LoginDayCompleted);
    FIELD(lastLoginDate);
    FIELD(progression_SessionCount);
    FIELD(progression_Run_Counter);
    FIELD(progression_DamageDeal);
    FIELD(progression_MonsterKilled);
    FIELD(progression_ItemOrWeaponBought);
    FIELD(progression_WaveCompleted);
    FIELD(progression_LoginBonusDays);
    FIELD(tutorial_DragToMove_Completed);
    FIELD(achievements);
    FIELD(lastQuitTime);
    FIELD(lastTime_FreeGem);
    FIELD(lastTime_FreeCoin);
    FIELD(leftDailyFreeGem);
    FIELD(leftDailyFreeCoin);
    FIELD(lastDate_FreeGem);
    FIELD(lastDate_FreeCoin);
    FIELD(devinePowerDatas);
    FIELD(bestStageLastRun);
    FIELD(isLastGameFinished);
    FIELD(LastRun);
}

#undef FIELD
#undef SLOTS
