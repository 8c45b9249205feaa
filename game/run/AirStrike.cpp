#include "game/run/AirStrike.h"

#include "engine/core/Random.h"
#include "game/core/EventManager.h"
#include "game/core/ITakeDamage.h"
#include "game/enemies/EnemyJobBurstController.h"
#include "game/player/Hero.h"
#include "game/run/ChapterController.h"
#include "game/save/SaveGameClass.h"
#include "game/weapons/bullets/BulletPoolingManager.h"

namespace {
/// Somewhere around the hero, but not on his head.
Vec3 DrawTarget() {
    constexpr float Farthest = 20, Nearest = 5;
    Vec3 target;
    do {
        target = {Random::Game().Range(-Farthest, Farthest), 0, Random::Game().Range(-Farthest, Farthest)};
    } while (Length(target) < Nearest);
    return target;
}
}  // namespace

void AirStrike::OnCreate() {
    Singleton::OnCreate();
    EventManager::RegisterEvent(EventName::OnWaveStart, {this, &AirStrike::Forget});
    EventManager::RegisterEvent(EventName::onChapterEndOrRestartRun, {this, &AirStrike::ResetAll});
}

void AirStrike::Roll() {
    constexpr int FirstWave = 8;
    constexpr float Share = 0.05f;
    auto* strike = Instance();
    if (!strike || ChapterController::Instance()->currentWave < FirstWave || !Random::Game().Chance(Share)) return;
    strike->CallAirStrike();
}

void AirStrike::CallAirStrike() {
    isAirStrikeWaveEnd = true;
    Saved().hasCalledAirStrike_ThisRun = true;
    StartRoutine(Bombard());
}

Routine AirStrike::Bombard() {
    constexpr int Rockets = 5;
    constexpr float Height = 20, Interval = 0.2f, Falling = 2;
    const Vec3 middle = Hero::Place();
    for (int i = 0; i < Rockets; i++) {
        if (Object* rocket = BulletPoolingManager::SpawnAirStrike(middle + DrawTarget() + Up * Height)) {
            rocket->transform.SetRotation(LookRotation(-Up));
            rocket->SetActive(true);
        }
        co_await Seconds(Interval);
    }
    co_await Seconds(Falling);
    if (auto* crowd = EnemyJobBurstController::Instance()) crowd->KillAllActiveEnemies(Blow::Deadly);
}

void AirStrike::ResetAll() {
    StopAllRoutines();
    Forget();
    Saved().hasCalledAirStrike_ThisRun = false;
}
