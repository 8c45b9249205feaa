#include "game/player/HeroText.h"

#include "game/core/FloatingTextPoolingManager.h"
#include "game/player/PlayerController.h"

void HeroText::Say(std::string_view text, StringStatusColor color, const Vec3& offset) {
    const auto* hero = PlayerController::Instance();
    if (!hero) return;
    FloatingTextPoolingManager::SpawnStatusFloatingString(hero->transform.Position() + offset, text, color,
                                                          &hero->object, offset);
}

void HeroText::Announce(std::string_view text, const Vec3& offset) {
    const auto* hero = PlayerController::Instance();
    if (!hero) return;
    FloatingTextPoolingManager::SpawnSpecialStatusEvent(hero->transform.Position() + offset, text, &hero->object,
                                                        offset);
}
