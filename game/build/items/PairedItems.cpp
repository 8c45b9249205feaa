/*
 * Gives an item its effect a second time while its partner is held. Both items listen to the same
 * pair of events, so when either comes or goes, both react. The second effect goes through
 * ItemBase directly, which leaves the copy count in WatchfulItem alone.
 */
#include "game/build/items/PairedItems.h"

#include <algorithm>

#include "game/build/ItemManager.h"
#include "game/core/FloatingTextPoolingManager.h"
#include "game/player/HeroText.h"
#include "game/player/PlayerHealth.h"

void PairedItem::Begin() {
    if (!bond.alone.empty()) EventManager::RegisterEvent(EventName::OnWaveStart, {this, &PairedItem::CheckSynergy});
    EventManager::RegisterEvent(bond.joined, {this, &PairedItem::Join});
    EventManager::RegisterEvent(bond.parted, {this, &PairedItem::PartWays});
    FeelChange();
    // Comes after registering, so that this item hears it along with its partner and both run
    // Join.
    EventManager::TriggerEvent(bond.joined);
}

void PairedItem::End() {
    // Has to come before unregistering, or this item would miss PartWays and keep its second
    // effect.
    EventManager::TriggerEvent(bond.parted);
    EventManager::UnRegisterEvent(bond.joined, {this, &PairedItem::Join});
    EventManager::UnRegisterEvent(bond.parted, {this, &PairedItem::PartWays});
    EventManager::UnRegisterEvent(EventName::OnWaveStart, {this, &PairedItem::CheckSynergy});
    FeelChange();
}

void PairedItem::Join() {
    const auto& held = ItemManager::Instance()->activeItem;
    const bool isPartnerHeld = std::ranges::find(held, bond.partner, &ItemBase::kind) != held.end();
    if (isSynergyActive || !isPartnerHeld) return;
    isSynergyActive = true;
    ItemBase::ApplyEffect();
    FeelChange();
}

void PairedItem::PartWays() {
    if (!std::exchange(isSynergyActive, false)) return;
    ItemBase::RemoveEffect();
    ShowAura(false);
    FeelChange();
}

void PairedItem::CheckSynergy() {
    HeroText::Say(isSynergyActive ? "Synergy Activated" : bond.alone, StringStatusColor::SpecialEvent_Color);
    ShowAura(isSynergyActive);
}

// --- Ward Knife ---

void WardKnifeItem::Begin() {
    EventManager::RegisterEvent(EventName::OnWaveStart, {this, &WardKnifeItem::HealAtStartWave});
    PairedItem::Begin();
}

void WardKnifeItem::End() {
    EventManager::UnRegisterEvent(EventName::OnWaveStart, {this, &WardKnifeItem::HealAtStartWave});
    PairedItem::End();
}

void WardKnifeItem::Heal(float times) const {
    // With a value_3 of 5, a wave start heals 10 beside the partner and 5 alone.
    if (auto* health = PlayerHealth::Instance()) health->Heal_Amount(itemData.value_3 * times);
}
