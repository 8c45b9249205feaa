#include "tools/stages/SummoningItem.h"

std::span<const SummoningItem> SummoningItem::All() {
    using Handler = PlayerItemsLogicHandler;
    using enum EventName;
    static constexpr SummoningItem Items[] = {
        {"Bee", &Handler::SetStatusBeeSummoner, OnBeeSummoner_UpdateStack, OnBeeSummoner_Deactive},
        {"Abyssal", &Handler::SetStatusAbyssalSummoner, OnAbyssalSummoner_UpdateStack, OnAbyssalSummoner_Deactive},
        {"ExplosionCreeply", &Handler::SetStatusExplosionCreeply, OnExplosionCreeply_UpdateStack,
         OnExplosionCreeply_Deactive},
        {"FrozenCreeply", &Handler::SetStatusFrozenCreeply, OnFrozenCreeply_UpdateStack, OnFrozenCreeply_Deactive},
        {"Molotov", &Handler::SetStatusMolotov, OnMolotov_UpdateStack, OnMolotov_Deactive},
        {"MolotovUpgraded", &Handler::SetStatusMolotovUpgraded, OnMolotovUpgraded_UpdateStack,
         OnMolotovUpgraded_Deactive},
        {"GuardianVexy", &Handler::SetStatusGuardianVexyAura, OnGuardianVexy_UpdateStack, OnGuardianVexy_Deactive},
        {"GuardianVexyUpgraded", &Handler::SetStatusGuardianVexyUpgraded, OnGuardianVexyUpgraded_UpdateStack,
         OnGuardianVexyUpgraded_Deactive},
        {"InvincibilityTotem", &Handler::SetStatusInvincibilityTotem, OnInvincibilityTotem_UpdateStack,
         OnInvincibilityTotem_Deactive},
    };
    return Items;
}

void SummoningItem::Hold(int copies) const {
    auto& items = *PlayerItemsLogicHandler::Instance();
    if (copies > 0) {
        (items.*setStatus)(true);
        EventManager::TriggerEventWithParam(updateStack, float(copies));
    } else {
        EventManager::TriggerEvent(deactive);
        (items.*setStatus)(false);
    }
}
