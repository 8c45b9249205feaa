#include "benches/Measure.h"
#include "game/bosses/BossFSM.h"
#include "game/core/EventManager.h"
#include "game/enemies/EnemyPrefabs.h"
#include "game/player/PlayerHealth.h"
#include "tests/TestArena.h"

MEASURE(boss_allocations, "in a minute of his rage") {
    constexpr float Minute = 60;
    TestArena arena;
    PlayerHealth::Instance()->isEventCameraInvincible = true;
    Object& boss = EnemyPrefabs::Build(ZombiesNameEnum::BOSS);
    boss.transform.SetPosition(arena.Place() + Forward * 8.0f);
    boss.SetActive(true);
    arena.Simulate(15);
    EventManager::TriggerEvent(EventName::onBoss20HP);
    arena.Simulate(3 * Minute);  // until all pools have grown
    const long before = Allocations();
    arena.Simulate(Minute);
    return double(Allocations() - before);
}
