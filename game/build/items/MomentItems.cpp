#include "game/build/items/MomentItems.h"

#include <algorithm>

#include "engine/core/Text.h"
#include "game/build/ItemManager.h"
#include "game/build/allies/PlayerItemsLogicHandler.h"
#include "game/core/CustomYields.h"
#include "game/core/EventManager.h"
#include "game/core/FloatingTextPoolingManager.h"
#include "game/player/HeroText.h"
#include "game/player/PlayerController.h"
#include "game/player/PlayerHealth.h"
#include "game/weapons/WeaponRangeIndicator.h"

using enum StringStatusColor;

// --- High ground ---

void HighGroundItem::Begin() {
    EventManager::RegisterEvent(EventName::OnHighGround_ACTIVE, {this, &HighGroundItem::Rise});
    EventManager::RegisterEvent(EventName::OnHighGround_DEACTIVE, {this, &HighGroundItem::Descend});
    const auto* hero = PlayerController::Instance();
    if (hero && hero->IsOnJumpableSurface) Rise();
}

void HighGroundItem::End() {
    EventManager::UnRegisterEvent(EventName::OnHighGround_ACTIVE, {this, &HighGroundItem::Rise});
    EventManager::UnRegisterEvent(EventName::OnHighGround_DEACTIVE, {this, &HighGroundItem::Descend});
}

void EyeOfDeadItem::Rise() {
    HeroText::Say("High Ground", Heal_Color);
    SetBonus(1);
}

void EyeOfDeadItem::Descend() {
    SetBonus(0);
    ItemManager::Instance()->StopRoutine(landing);
    landing = ItemManager::Instance()->StartRoutine(WaitToLandAndShowText());
}

void EyeOfDeadItem::End() {
    HighGroundItem::End();
    ItemManager::Instance()->StopRoutine(landing);
}

/// He leaves high ground with every jump, but only a landing below tells that it is over.
Routine EyeOfDeadItem::WaitToLandAndShowText() {
    constexpr float TakeOff = 0.1f;
    co_await CustomYields::Get(TakeOff);
    const Ref<PlayerController> hero = PlayerController::Instance();
    while (hero && !hero->IsGrounded) co_await NextFrame();
    HeroText::Say("High Ground", Minus_Color);
}

void MilitaryBinocularItem::Rise() {
    HeroText::Say("High Ground", Heal_Color);
    ItemManager::Instance()->StopRoutine(rangeBonusCoroutine);
    rangeBonusCoroutine = ItemManager::Instance()->StartRoutine(RangeBonusRoutine());
}

void MilitaryBinocularItem::Descend() {
    ItemManager::Instance()->StopRoutine(rangeBonusCoroutine);
    SetRange(0);
}

void MilitaryBinocularItem::End() {
    HighGroundItem::End();
    Descend();
}

Routine MilitaryBinocularItem::RangeBonusRoutine() {
    constexpr int MaxBonusRange = 10;
    constexpr float Pause = 1;
    while (Bonus() < MaxBonusRange) {
        SetRange(Bonus() + 1);
        HeroText::Say("+1 Range", Heal_Color);
        co_await CustomYields::Get(Pause);
    }
}

void MilitaryBinocularItem::SetRange(int steps) {
    if (steps == Bonus()) return;
    if (auto* indicator = WeaponRangeIndicator::Instance()) indicator->suppressNextVisual = true;
    SetBonus(steps);
}

// --- At rest ---

void HardLineHelmetItem::Begin() {
    EventManager::RegisterEvent(EventName::StandingStill_Active, {this, &HardLineHelmetItem::Rest});
    EventManager::RegisterEvent(EventName::StandingStill_DeActive, {this, &HardLineHelmetItem::Move});
    EventManager::TriggerEvent(EventName::onStandingStillStatusCheck_ACTIVE);
}

void HardLineHelmetItem::End() {
    EventManager::UnRegisterEvent(EventName::StandingStill_Active, {this, &HardLineHelmetItem::Rest});
    EventManager::UnRegisterEvent(EventName::StandingStill_DeActive, {this, &HardLineHelmetItem::Move});
    EventManager::TriggerEvent(EventName::onStandingStillStatusCheck_DEACTIVE);
}

void HardLineHelmetItem::Rest() {
    HeroText::Say("Stationary", Status_Color);
    SetBonus(1);
}

void HardLineHelmetItem::Move() {
    if (Bonus()) HeroText::Say("Stationary", Minus_Color);
    SetBonus(0);
}

// --- In need ---

void UndertakerItem::Begin() {
    EventManager::RegisterEvent(EventName::GainArmorWhenTakingDamage_ItemEvent_Active,
                                {this, &UndertakerItem::GainArmor});
}

void UndertakerItem::End() {
    EventManager::UnRegisterEvent(EventName::GainArmorWhenTakingDamage_ItemEvent_Active,
                                  {this, &UndertakerItem::GainArmor});
    ItemManager::Instance()->StopRoutine(armorBuff);
}

void UndertakerItem::GainArmor() {
    if (!armorBuff.IsRunning()) armorBuff = ItemManager::Instance()->StartRoutine(ArmorBuffRoutine());
}

Routine UndertakerItem::ArmorBuffRoutine() {
    constexpr float Lasts = 4, Rests = 3;
    ShowAura(true);
    HeroText::Say("Undertaker", ShieldGain_Color);
    SetBonus(1);
    co_await CustomYields::Get(Lasts);
    SetBonus(0);
    ShowAura(false);
    co_await CustomYields::Get(Rests);
}

void TurtleArmorItem::Begin() {
    EventManager::RegisterEventWithParam(EventName::onPlayerHealthChange, {this, &TurtleArmorItem::Recalculate});
}

void TurtleArmorItem::End() {
    EventManager::UnRegisterEventWithParam(EventName::onPlayerHealthChange, {this, &TurtleArmorItem::Recalculate});
}

void TurtleArmorItem::Recount() {
    if (const auto* health = PlayerHealth::Instance()) Recalculate(health->currentHP);
}

void TurtleArmorItem::Recalculate(float currentHP) {
    constexpr float Steps = 20;  // from full health to none
    const auto* health = PlayerHealth::Instance();
    if (!health || health->maxHP <= 0) return;
    const int missing = std::max(int((health->maxHP - currentHP) * Steps / health->maxHP), 0);
    const int gained = missing * copies - Bonus();
    SetBonus(missing * copies);
    if (gained <= 0) return;
    HeroText::Say(Text("+", gained, " Armor"), ShieldGain_Color);
    if (auto* allies = PlayerItemsLogicHandler::Instance()) allies->PlayVFXTurtleArmorItem();
}
