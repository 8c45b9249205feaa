#include "game/enemies/EnemyHerald.h"

#include "engine/core/Random.h"
#include "game/core/EventManager.h"
#include "game/enemies/EnemyHealth.h"
#include "game/run/StatsCalculator.h"

const EnemyHerald::RunRules& EnemyHerald::Rules() {
    static const RunRules none;
    const auto* herald = Instance();
    return herald ? herald->rules : none;
}

void EnemyHerald::OnCreate() {
    Singleton::OnCreate();
    using EventManager::RegisterEvent;
    using enum EventName;
    EventManager::RegisterEventWithParam(onExecutionEnemyBelowCertainHP, {this, &EnemyHerald::AllowExecution});
    RegisterEvent(onInstantKillNonBossItem_ACTIVE, {this, &EnemyHerald::AllowInstantKill});
    RegisterEvent(onInstantKillNonBossItem_DEACTIVE, {this, &EnemyHerald::ForbidInstantKill});
    RegisterEvent(onBossIntroDone_ReleasePlayer, {this, &EnemyHerald::ReleaseBosses});
    RegisterEvent(OnSpecialEventTrigger, {this, &EnemyHerald::ClearArenaForEvent});
    RegisterEvent(OnSpecialEventFinished, {this, &EnemyHerald::EndEvent});
    RegisterEvent(onWaveEnd, {this, &EnemyHerald::EndWave});
    RegisterEvent(onChapterEndOrRestartRun, {this, &EnemyHerald::EndRun});
    RegisterEvent(OnWeaponAndStatsUpgraded, {this, &EnemyHerald::RescaleToStats});
    RegisterEvent(onHordeStart, {this, &EnemyHerald::RescaleToHorde});
    RegisterEvent(onHordeEnd, {this, &EnemyHerald::RescaleToHorde});
    RegisterEvent(onHordeStart, {this, &EnemyHerald::DrawTeleport});
    RegisterEvent(onUnlockZombieTeleport, {this, &EnemyHerald::UnlockTeleport});
    RegisterEvent(onHordeEnd, {this, &EnemyHerald::LockTeleport});
    RegisterEvent(OnWaveStart, {this, &EnemyHerald::LockTeleport});
}

void EnemyHerald::Meet(EnemyHealth& enemy) {
    if (auto* herald = Instance()) herald->enemies.emplace_back(enemy);
}

template <class Visit>
void EnemyHerald::ForEachInPlay(Visit&& visit) const {
    for (size_t i = 0; i < enemies.size(); i++) {  // a visit may bring more
        EnemyHealth* enemy = enemies[i];
        if (enemy && enemy->object.IsActive()) visit(*enemy);
    }
}

void EnemyHerald::AllowExecution(float executeHPPercentage) {
    rules.canExecute = true;
    rules.executeHPPercentage = executeHPPercentage;
}

void EnemyHerald::DrawTeleport() {
    constexpr float Chance = 0.25f;
    if (Random::Game().Chance(Chance)) EventManager::TriggerEvent(EventName::onUnlockZombieTeleport);
}

void EnemyHerald::ReleaseBosses() {
    ForEachInPlay([](EnemyHealth& enemy) { enemy.RegisterUIBoss(); });
}

void EnemyHerald::ClearArenaForEvent() {
    ForEachInPlay([](EnemyHealth& enemy) { enemy.DeactivateNormalZombie(); });
}

void EnemyHerald::EndEvent() {
    ForEachInPlay([](EnemyHealth& enemy) { enemy.DeactivateEventZombie(); });
}

void EnemyHerald::EndWave() {
    ForEachInPlay([](EnemyHealth& enemy) { enemy.ActiveDisableOnWaveEnd(); });
}

void EnemyHerald::EndRun() {
    rules = {};
    ForEachInPlay([](EnemyHealth& enemy) { enemy.object.SetActive(false); });
}

void EnemyHerald::RescaleToStats() {
    ForEachInPlay([](EnemyHealth& enemy) { enemy.Get<StatsCalculator>()->OnStatsUpgraded(); });
}

void EnemyHerald::RescaleToHorde() {
    ForEachInPlay([](EnemyHealth& enemy) { enemy.Get<StatsCalculator>()->OnHordeStateChanged(); });
}
