#include "game/ui/home/UnlockPopupManager.h"

void UnlockPopupManager::AddUnlock(UnlockData data) {
    for (const UnlockData& waiting : unlockQueue) {
        if (waiting.name == data.name && waiting.type == data.type) return;
    }
    unlockQueue.push_back(std::move(data));
}
