#include "game/ui/UIManager.h"

#include "game/core/EventManager.h"
#include "game/services/AdsController.h"

void UIManager::OpenShopInGame() {
    AdsController::ShowPopUpNoti("Not Enough Gem");
    EventManager::TriggerEvent(EventName::onInGameShopIAPClosed);
}
