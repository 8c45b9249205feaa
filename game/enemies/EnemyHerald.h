#pragma once
#include <vector>

#include "game/core/Singleton.h"

class EnemyHealth;

/// Tells the enemies in play what happens to the run, and keeps what holds for all of them, also for those to come.
class EnemyHerald : public Singleton<EnemyHerald> {
public:
    struct RunRules {
        bool canExecute = false;           // whoever has little health left dies of the next hit
        float executeHPPercentage = 0;     // how little: a share of his health
        bool canCheckInstantKill = false;  // any hit may be the last one
        bool canTeleport = false;          // for a horde, those who can suddenly stand behind the hero
    };
    static const RunRules& Rules();
    /// From now on he hears of the run whenever he is in play.
    static void Meet(EnemyHealth& enemy);

    void OnCreate() override;

private:
    RunRules rules;
    std::vector<Ref<EnemyHealth>> enemies;

    template <class Visit>
    void ForEachInPlay(Visit&& visit) const;
    void AllowExecution(float executeHPPercentage);
    void AllowInstantKill() { rules.canCheckInstantKill = true; }
    void ForbidInstantKill() { rules.canCheckInstantKill = false; }
    void UnlockTeleport() { rules.canTeleport = true; }
    void LockTeleport() { rules.canTeleport = false; }
    void DrawTeleport();
    void ReleaseBosses();
    void ClearArenaForEvent();
    void EndEvent();
    void EndWave();
    void EndRun();
    void RescaleToStats();
    void RescaleToHorde();
};
