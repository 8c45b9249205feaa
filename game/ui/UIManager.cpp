#include "game/ui/UIManager.h"

#include "game/core/EventManager.h"
#include "game/core/Toast.h"

void UIManager::OpenShopInGame() {
    Toast::Say("Not Enough Gem");
    EventManager::TriggerEvent(EventName::onInGameShopIAPClosed);
}
