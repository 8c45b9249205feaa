#pragma once
#include "game/core/Singleton.h"
#include "game/enemies/EnemyStats.h"

enum class ZombiesNameEnum : int;

/// Some waves bring one enemy who has outgrown all others: he enters alone, with a bar above him and an outline.
class MutatedEnemyManager : public Singleton<MutatedEnemyManager> {
public:
    Object* CurrentMutatedEnemy() const { return mutated; }

    void OnCreate() override;

private:
    Ref<Object> mutated;
    EnemyStats ownStats;  // his longer reach must not be that of his whole kind
    const EnemyStats* kindStats = nullptr;
    float kindRadius = 0;

    void HandleWaveStart();
    void Announce(ZombiesNameEnum kind);
    void Mutate(Object& enemy);
    void OnEnemyDied(Object& enemy);
    /// He is one of his kind again.
    void Revert();
    void CleanupWave();
};
