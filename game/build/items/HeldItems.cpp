#include "game/build/items/HeldItems.h"

#include "game/build/allies/PlayerItemsLogicHandler.h"
#include "game/player/PlayerHealth.h"
#include "game/player/PlayerStatsManager.h"

void SwitchItem::ApplyEffect() {
    ItemBase::ApplyEffect();
    EventManager::TriggerEvent(events.on);
}

void SwitchItem::RemoveEffect() {
    ItemBase::RemoveEffect();
    EventManager::TriggerEvent(events.off);
}

// --- Heals ---

void WaveHealItem::Begin() {
    Heal();
    EventManager::RegisterEvent(EventName::OnWaveStart, {this, &WaveHealItem::Heal});
}

void WaveHealItem::End() {
    EventManager::UnRegisterEvent(EventName::OnWaveStart, {this, &WaveHealItem::Heal});
}

void WaveHealItem::Heal() {
    if (auto* health = PlayerHealth::Instance()) health->Heal_Amount(itemData.*amount);
}

// --- Allies ---

/// A spawner hears how many there are only once it is on.
void SummonerItem::Recount() {
    SetStatus(true);
    EventManager::TriggerEventWithParam(summons.updateStack, float(copies));
}

void SummonerItem::End() {
    EventManager::TriggerEvent(summons.deactive);
    SetStatus(false);
}

void SummonerItem::SetStatus(bool status) const {
    if (auto* allies = PlayerItemsLogicHandler::Instance()) (allies->*summons.setStatus)(status);
}

// --- The overseer ---

void EyeOfTheOverseerItem::Begin() {
    if (auto* stats = PlayerStatsManager::Instance()) stats->activeGainBonusDamageBaseOnAttackRange = true;
}

void EyeOfTheOverseerItem::End() {
    if (auto* stats = PlayerStatsManager::Instance()) stats->activeGainBonusDamageBaseOnAttackRange = false;
}
