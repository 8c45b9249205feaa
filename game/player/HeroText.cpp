#include "game/player/HeroText.h"

#include "game/core/FloatingTextPoolingManager.h"
#include "game/core/Helper.h"
#include "game/player/PlayerController.h"

void HeroText::Say(std::string_view text, StringStatusColor color) {
    const auto* hero = PlayerController::Instance();
    if (!hero) return;
    FloatingTextPoolingManager::SpawnStatusFloatingString(hero->transform.Position(), text, color, &hero->object,
                                                          Helper::playerSpawnOffSet);
}

void HeroText::Announce(std::string_view text) {
    const auto* hero = PlayerController::Instance();
    if (!hero) return;
    FloatingTextPoolingManager::SpawnSpecialStatusEvent(hero->transform.Position(), text, &hero->object,
                                                        Helper::playerSpawnOffSet);
}
