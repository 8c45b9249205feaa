#include "game/save/LastRunProgressionData.h"

#include <algorithm>

namespace {
void SetWeapon(std::vector<ProjectileType>& guns, std::vector<int>& tiers, int slot, ProjectileType type, int tier) {
    if (slot < 0 || slot >= int(guns.size())) return;
    guns[size_t(slot)] = type;
    if (slot < int(tiers.size())) tiers[size_t(slot)] = tier;
}
}  // namespace

void SavedShopData::Reset() {
    isInShop = false;
    shopWave = 0;
    rerollTimes = 0;
    offers.clear();
    lockedSlotIndices.clear();
    boughtSlotIndices.clear();
}

void LastRunProgressionData::InitializeData() {
    LastRunProgressionData fresh;
    fresh.hasRevivedOneTime = hasRevivedOneTime;
    fresh.currentReviveQuantity = currentReviveQuantity;
    fresh.currentVitalityReviveQuantity = currentVitalityReviveQuantity;
    fresh.hasTriggeredEventThisRun = hasTriggeredEventThisRun;
    *this = std::move(fresh);
}

void LastRunProgressionData::SetCurrencyCollectLastRun(int coinCollected, int gemCollected) {
    coinCollectedOnRun = float(coinCollected);
    gemCollectedOnRun = float(gemCollected);
}

void LastRunProgressionData::SetHP(float value) {
    currentHP = std::max(value, 0.0f);
}

void LastRunProgressionData::SetShield(float value) {
    currentShield = std::max(value, 0.0f);
}

void LastRunProgressionData::SetWave(int wave) {
    currentWavePassed = std::max(wave, 1);
}

void LastRunProgressionData::SetLeftWeapon(int slot, ProjectileType type, int tier) {
    SetWeapon(leftHand_EquippedGuns, leftHand_Tiers, slot, type, tier);
}

void LastRunProgressionData::SetRightWeapon(int slot, ProjectileType type, int tier) {
    SetWeapon(rightHand_EquippedGuns, rightHand_Tiers, slot, type, tier);
}
