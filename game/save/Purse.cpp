#include "game/save/Purse.h"

#include <algorithm>

#include "engine/core/Math.h"
#include "game/core/EventManager.h"
#include "game/save/ProgressionController.h"
#include "game/save/SaveGameClass.h"

namespace {
/// Only materials come in parts of one.
void Change(CurrencyType kind, double amount) {
    if (kind == CurrencyType::Material) {
        Saved().currentMaterial = float(std::max(Saved().currentMaterial + amount, 0.0));
        return;
    }
    int& purse = kind == CurrencyType::Gold ? Saved().currentGold : Saved().currentDiamond;
    purse = Truncate(std::max(purse + amount, 0.0));
}

void Tell() {
    EventManager::TriggerEvent(EventName::onCurrencyOrEXPChange);
}
}  // namespace

void Purse::Earn(CurrencyType kind, double amount) {
    Change(kind, amount);
    Tell();
}

bool Purse::CanPay(const Price& price) {
    switch (price.with) {
        case Payment::Materials:
            return Saved().currentMaterial >= float(price.amount);
        case Payment::Gems:
            return Saved().currentDiamond >= price.amount;
        case Payment::Coins:
            return Saved().currentGold >= price.amount;
        case Payment::Film:
        case Payment::Nothing:
            break;
    }
    return true;
}

bool Purse::Pay(const Price& price) {
    if (!CanPay(price)) return false;
    auto* progress = ProgressionController::Instance();
    if (price.with == Payment::Materials) {
        Change(CurrencyType::Material, -price.amount);
    } else if (price.with == Payment::Gems) {
        Change(CurrencyType::Diamond, -price.amount);
        if (progress) progress->AddGemSpent(price.amount);
    } else if (price.with == Payment::Coins) {
        Change(CurrencyType::Gold, -price.amount);
        if (progress) progress->AddCoinSpent(price.amount);
    }
    Tell();
    return true;
}

void Purse::BeginRun(float materials) {
    Saved().currentMaterial = materials;
    Tell();
}

bool Purse::Exchange(int gems, int coins) {
    if (!CanPay({Payment::Gems, gems})) return false;
    Change(CurrencyType::Diamond, -gems);
    Change(CurrencyType::Gold, coins);
    Tell();
    return true;
}
