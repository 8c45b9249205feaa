#include "game/bosses/BossSpawnState.h"

#include "game/core/EventManager.h"
#include "game/events/NavigationHandler.h"
#include "game/ui/SoundController.h"

void BossSpawnState::Enter() {
    SkillState::Enter();
    hasAppeared = hasReleasedPlayer = false;
    sinceHold = 0;
    boss.StandFirm(true);
    boss.LetHeroThrough(true);  // he rises where the hero stood
    boss.Show("Spawn", 0);
}

void BossSpawnState::Update(float passed) {
    constexpr float Moment = 0.2f, Longest = 12;
    SkillState::Update(passed);
    if (!hasAppeared && timer > Moment) Appear();
    if (timer >= Longest) ReleasePlayer();
    if (!hasReleasedPlayer) HoldWeapons(passed);
}

/// They free themselves unless they hear of it now and then.
void BossSpawnState::HoldWeapons(float passed) {
    constexpr float Interval = 4;
    sinceHold += passed;
    if (sinceHold < Interval) return;
    sinceHold = 0;
    EventManager::TriggerEvent(EventName::onHold_CantNotShoot);
}

void BossSpawnState::Appear() {
    hasAppeared = true;
    EventManager::TriggerEvent(EventName::onBossAppear);
    SoundController::SetStatusBossFightMusic(true);
    CameraInGameController::ActiveBossAppearCamera(boss.object, shots);
}

void BossSpawnState::ReleasePlayer() {
    constexpr float ArrowUntil = 9;  // metres: an upright picture shows hardly more beside the hero
    if (std::exchange(hasReleasedPlayer, true)) return;
    EventManager::TriggerEvent(EventName::onBossIntroDone_ReleasePlayer);
    EventManager::TriggerEvent(EventName::onBossFocusNeeded);  // one sees where he stands
    NavigationHandler::TriggerTarget(&boss.object, ArrowUntil);
}

void BossSpawnState::Exit() {
    boss.StandFirm(false);
    boss.LetHeroThrough(false);
    if (timer > 0) ReleasePlayer();  // whoever never came on stage holds nobody
}
